-- A bomb goes off on the tray: puffs of smoke, glowing at first. Done when the last has gone.
pAge = Allocate(1)
pSize = Allocate(1)
pTurn = Allocate(1)
RequireVelocity()

SetNumParticles(60)
SetTexture("puff")

pPosition:Init(dLocus + f2dRadius(fRange(0, 24)))
pVelocity:Init(f2dRadius(fRange(60, 420)) + Vec2(0, -50))
pSize:Init(fRange(1, 2.6))
pTurn:Init(fRange(0, 6.28))
pScale:Init(0)

pVelocity:Anim(pVelocity - fTimeScale(pVelocity * 4.2))
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pUp:Anim(f2dRotation(pTurn + pAge * 0.0016))
pScale:Anim(fFade(pAge, pSize * 0.3, 130, pSize, 600, pSize * 1.25))
pColor:Anim(fFade(pAge, Color(1, 0.95, 0.65, 1), 120, Color(1, 0.62, 0.3, 1), 160, Color(0.56, 0.42, 0.56, 0.95), 450, Color(0.5, 0.4, 0.55, 0)))
Anim(fExpire(fGreater(pAge, 730)))

local burst = false

function Update(seconds)
    if not burst then
        burst = true
        CreateParticles(48)
    elseif GetParticleCount() == 0 then
        Done()
    end
end
