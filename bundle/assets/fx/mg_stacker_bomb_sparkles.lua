-- Sparks that a bomb throws far around it. Done when the last has gone out.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)
RequireVelocity()

SetNumParticles(70)
SetTexture("star")

pPosition:Init(dLocus + f2dRadius(10))
pVelocity:Init(f2dRadius(fRange(220, 760)) + Vec2(0, -140))
pSize:Init(fRange(0.3, 0.9))
pTurn:Init(fRange(0, 6.28))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.9, 0.45, 1), Color(1, 0.62, 0.3, 1), Color(1, 0.4, 0.35, 1)))

pVelocity:Anim(pVelocity - fTimeScale(pVelocity * 1.3))
SetUpGravity(700)
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pUp:Anim(f2dRotation(pTurn + pAge * 0.009))
pScale:Anim(fFade(pAge, pSize, 600, pSize, 400, 0))
Anim(fExpire(fGreater(pAge, 1000)))

local burst = false

function Update(seconds)
    if not burst then
        burst = true
        CreateParticles(56)
    elseif GetParticleCount() == 0 then
        Done()
    end
end
