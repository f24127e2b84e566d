-- What was bought lights up where it stands: one burst of stars. It is done when the last has gone.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)
pSpin = Allocate(1)
RequireVelocity()

SetNumParticles(30)
SetTexture("star")

pPosition:Init(dLocus + f2dRadius(fRange(34, 52)))
pVelocity:Init(f2dRadius(fRange(150, 330)) + Vec2(0, -50))
pSize:Init(fRange(0.3, 0.75))
pTurn:Init(fRange(0, 6.28))
pSpin:Init(fRange(-0.006, 0.006))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.85, 0.35, 1), Color(1, 0.66, 0.4, 1), Color(1, 0.95, 0.7, 1)))

pVelocity:Anim(pVelocity - fTimeScale(pVelocity * 2.4))
SetUpGravity(120)
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pUp:Anim(f2dRotation(pTurn + pAge * pSpin))
pScale:Anim(fFade(pAge, 0, 90, pSize, 600, pSize, 410, 0))
Anim(fExpire(fGreater(pAge, 1100)))

local burst = false

function Update(seconds)
    if not burst then
        burst = true
        CreateParticles(26)
    elseif GetParticleCount() == 0 then
        Done()
    end
end
