-- Glints in the wake of a dish in flight. They end when gActive is false.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)

SetNumParticles(60)
SetTexture("sparkle")
SetBlendMode(kBlendAdditiveAlpha)

pPosition:Init(dLocus + f2dRadius(fRange(0, 40)))
pSize:Init(fRange(0.3, 0.8))
pTurn:Init(fRange(-0.4, 0.4))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.88, 0.5, 1), Color(1, 0.97, 0.85, 1), Color(0.75, 1, 0.9, 1)))

pAge:Anim(pAge + fAge())
pScale:Anim(fFade(pAge, 0, 120, pSize, 380, 0))
pUp:Anim(f2dRotation(pTurn + pAge * 0.002))
Anim(fExpire(fGreater(pAge, 500)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(46 * seconds) elseif GetParticleCount() == 0 then Done() end
end
