-- A wreath of stars that spreads around the bonus dish, as long as it shows itself.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)
RequireVelocity()

SetNumParticles(120)
SetTexture("star")

pPosition:Init(dLocus + f2dRadius(fRange(20, 50)))
pVelocity:Init((pPosition - dLocus) * 3.4)
pSize:Init(fRange(0.35, 1))
pTurn:Init(fRange(0, 6.28))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.85, 0.35, 1), Color(1, 0.6, 0.6, 1), Color(0.6, 0.95, 0.85, 1), Color(1, 0.95, 0.7, 1)))

pVelocity:Anim(pVelocity - fTimeScale(pVelocity * 1.6))
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pUp:Anim(f2dRotation(pTurn + pAge * 0.005))
pScale:Anim(fFade(pAge, 0, 110, pSize, 500, pSize, 300, 0))
Anim(fExpire(fGreater(pAge, 910)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(80 * seconds) elseif GetParticleCount() == 0 then Done() end
end
