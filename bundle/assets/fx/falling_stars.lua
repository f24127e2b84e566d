-- Stars that tumble down and bounce softly out of sight.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)
pSpin = Allocate(1)
RequireVelocity()

SetNumParticles(60)
SetTexture("star")

pPosition:Init(dLocus + fVec(fRange(-75, 55), fRange(-95, -80)))
pVelocity:Init(fVec(fRange(5, 40), fRange(10, 45)))
pSize:Init(fRange(0.3, 0.75))
pTurn:Init(fRange(0, 6.28))
pSpin:Init(fRange(-0.003, 0.003))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.85, 0.35, 1), Color(1, 0.72, 0.45, 1), Color(1, 0.93, 0.62, 1)))

SetUpGravity(70)
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pUp:Anim(f2dRotation(pTurn + pAge * pSpin))
pScale:Anim(fFade(pAge, 0, 200, pSize, 1300, pSize, 350, 0))
Anim(fExpire(fGreater(pAge, 1850)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(13 * seconds) elseif GetParticleCount() == 0 then Done() end
end
