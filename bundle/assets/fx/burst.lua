-- One burst of sweets in all colours. It is done when the last has gone.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)
pSpin = Allocate(1)
RequireVelocity()

SetNumParticles(70)
SetTexture("candy")

pPosition:Init(dLocus + f2dRadius(6))
pVelocity:Init(f2dRadius(fRange(60, 300)) + Vec2(0, -60))
pSize:Init(fRange(0.35, 0.9))
pTurn:Init(fRange(0, 6.28))
pSpin:Init(fRange(-0.008, 0.008))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.56, 0.66, 1), Color(1, 0.8, 0.36, 1), Color(0.55, 0.85, 0.78, 1),
    Color(1, 0.65, 0.4, 1), Color(0.75, 0.66, 0.95, 1)))

pVelocity:Anim(pVelocity - fTimeScale(pVelocity * 1.9))
SetUpGravity(190)
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pUp:Anim(f2dRotation(pTurn + pAge * pSpin))
pScale:Anim(fFade(pAge, 0, 90, pSize, 1100, pSize, 410, 0))
Anim(fExpire(fGreater(pAge, 1600)))

local burst = false

function Update(seconds)
    if not burst then
        burst = true
        CreateParticles(64)
    elseif GetParticleCount() == 0 then
        Done()
    end
end
