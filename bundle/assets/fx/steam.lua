-- Warm steam over a pot: puffs that rise, spread and thin out.
pAge = Allocate(1)
pTurn = Allocate(1)
pSway = Allocate(1)
RequireVelocity()

SetNumParticles(60)
SetTexture("puff")

pPosition:Init(dLocus + fVec(fRange(-22, 22), fRange(-4, 6)))
pVelocity:Init(fVec(fRange(-6, 6), fRange(-62, -44)))
pTurn:Init(fRange(0, 6.28))
pSway:Init(fRange(0, 6.28))
pScale:Init(0.3)
pColor:Init(Color(1, 0.97, 0.92, 0))

pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity + f2dRotation(pSway + pAge * 0.003) * 9))
pUp:Anim(f2dRotation(pTurn + pAge * 0.0005))
pScale:Anim(fFade(pAge, 0.3, 2400, 1.05))
pColor:Anim(fFade(pAge, Color(1, 0.97, 0.92, 0), 350, Color(1, 0.97, 0.92, 0.5), 2050, Color(1, 0.97, 0.92, 0)))
Anim(fExpire(fGreater(pAge, 2400)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(11 * seconds) elseif GetParticleCount() == 0 then Done() end
end
