-- Stars that a found thing leaves behind on its way to the list: they hang for a moment, then sink.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)
RequireVelocity()

SetNumParticles(90)
SetTexture("star")

pPosition:Init(dLocus + f2dRadius(fRange(0, 34)))
pVelocity:Init(f2dRadius(fRange(10, 70)))
pSize:Init(fRange(0.3, 0.8))
pTurn:Init(fRange(0, 6.28))
pScale:Init(0)
pColor:Init(fPick(Color(1, 0.85, 0.35, 1), Color(1, 0.72, 0.45, 1), Color(1, 0.95, 0.7, 1)))

SetUpGravity(130)
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pUp:Anim(f2dRotation(pTurn + pAge * 0.004))
pScale:Anim(fFade(pAge, 0, 90, pSize, 350, pSize, 300, 0))
Anim(fExpire(fGreater(pAge, 740)))

gActive = true

function Update(seconds)
    if gActive then CreateParticles(75 * seconds) elseif GetParticleCount() == 0 then Done() end
end
