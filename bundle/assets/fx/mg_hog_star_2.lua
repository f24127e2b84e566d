-- Fine glints around a found thing, beside its stars.
pAge = Allocate(1)
pSize = Allocate(1)

SetNumParticles(90)
SetTexture("sparkle")
SetBlendMode(kBlendAdditiveAlpha)

pPosition:Init(dLocus + f2dRadius(fRange(14, 58)))
pSize:Init(fRange(0.2, 0.6))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.9, 0.6, 1), Color(0.7, 1, 0.92, 1), Color(1, 1, 0.9, 1)))

pAge:Anim(pAge + fAge())
pScale:Anim(fFade(pAge, 0, 100, pSize, 320, 0))
Anim(fExpire(fGreater(pAge, 420)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(90 * seconds) elseif GetParticleCount() == 0 then Done() end
end
