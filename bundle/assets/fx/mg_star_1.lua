-- Stars that fall from a dish in flight. They end when gActive is false.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)
pSpin = Allocate(1)
RequireVelocity()

SetNumParticles(60)
SetTexture("star")

pPosition:Init(dLocus + f2dRadius(fRange(4, 30)))
pVelocity:Init(f2dRadius(fRange(20, 90)) + Vec2(0, -30))
pSize:Init(fRange(0.3, 0.7))
pTurn:Init(fRange(0, 6.28))
pSpin:Init(fRange(-0.006, 0.006))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.85, 0.35, 1), Color(1, 0.66, 0.4, 1), Color(1, 0.95, 0.7, 1)))

SetUpGravity(260)
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pUp:Anim(f2dRotation(pTurn + pAge * pSpin))
pScale:Anim(fFade(pAge, 0, 80, pSize, 420, pSize, 250, 0))
Anim(fExpire(fGreater(pAge, 750)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(34 * seconds) elseif GetParticleCount() == 0 then Done() end
end
