-- Hearts that pop up, sway and float away.
pAge = Allocate(1)
pSize = Allocate(1)
pSway = Allocate(1)
RequireVelocity()

SetNumParticles(50)
SetTexture("heart")

pPosition:Init(dLocus + fVec(fRange(-42, 42), fRange(-10, 14)))
pVelocity:Init(fVec(0, fRange(-85, -55)))
pSize:Init(fRange(0.4, 0.85))
pSway:Init(fRange(0, 6.28))
pScale:Init(0)

pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity + fVec(f2dRotation(pSway + pAge * 0.004)[1] * 26, 0)))
pUp:Anim(f2dRotation(f2dRotation(pSway + pAge * 0.004)[2] * 0.25 - 1.5708))
pScale:Anim(fFade(pAge, 0, 160, pSize * 1.25, 110, pSize, 1200, pSize, 330, pSize * 0.6))
pColor:Anim(fFade(pAge, Color(1, 1, 1, 1), 1300, Color(1, 1, 1, 1), 500, Color(1, 1, 1, 0)))
Anim(fExpire(fGreater(pAge, 1800)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(9 * seconds) elseif GetParticleCount() == 0 then Done() end
end
