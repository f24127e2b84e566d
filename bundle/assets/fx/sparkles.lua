-- Glints that light up and go out around the emitter.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)

SetNumParticles(80)
SetTexture("sparkle")
SetBlendMode(kBlendAdditiveAlpha)

pPosition:Init(dLocus + f2dRadius(fRange(8, 62)))
pSize:Init(fRange(0.25, 0.7))
pTurn:Init(fRange(-0.3, 0.3))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.88, 0.5, 1), Color(1, 0.72, 0.6, 1), Color(1, 0.97, 0.85, 1)))

pAge:Anim(pAge + fAge())
pScale:Anim(fFade(pAge, 0, 220, pSize, 480, 0))
pUp:Anim(f2dRotation(pTurn + pAge * 0.0012))
Anim(fExpire(fGreater(pAge, 700)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(28 * seconds) elseif GetParticleCount() == 0 then Done() end
end
