-- Snow that drifts down over a wide strip.
pAge = Allocate(1)
pSize = Allocate(1)
pSway = Allocate(1)
RequireVelocity()

SetNumParticles(160)
SetTexture("flake")

pPosition:Init(dLocus + fVec(fRange(-100, 100), fRange(-105, -90)))
pVelocity:Init(fVec(fRange(-6, 6), fRange(32, 62)))
pSize:Init(fRange(0.2, 0.62))
pSway:Init(fRange(0, 6.28))
pScale:Init(pSize)
pColor:Init(Color(1, 1, 1, 0))

pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity + fVec(f2dRotation(pSway + pAge * 0.0016)[1] * 18, 0)))
pUp:Anim(f2dRotation(pSway + pAge * 0.0006))
pColor:Anim(fFade(pAge, Color(1, 1, 1, 0), 350, Color(1, 1, 1, 0.85), 2850, Color(1, 1, 1, 0.85), 800, Color(1, 1, 1, 0)))
Anim(fExpire(fGreater(pAge, 4000)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(22 * seconds) elseif GetParticleCount() == 0 then Done() end
end
