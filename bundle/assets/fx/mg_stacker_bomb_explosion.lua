-- A bomb goes off on the tray: balls of smoke that glow at first and shrink. Done when the last has gone.
pAge = Allocate(1)
pSize = Allocate(1)
pLate = Allocate(1)
RequireVelocity()

SetNumParticles(50)
SetTexture("smoke")

pPosition:Init(dLocus + f2dRadius(fRange(0, 14)))
pVelocity:Init(f2dRadius(fRange(40, 620)) + Vec2(0, -40))
pSize:Init(fRange(0.45, 1.25))
pLate:Init(fRange(0, 220))
pScale:Init(0)

pVelocity:Anim(pVelocity - fTimeScale(pVelocity * 5))
pAge:Anim(pAge + fAge())
pPosition:Anim(pPosition + fTimeScale(pVelocity))
pScale:Anim(fFade(pAge, pSize * 0.4, 110, pSize * 1.1, 200 + pLate, pSize, 380, 0))
pColor:Anim(fFade(pAge, Color(1, 1, 0.75, 1), 90, Color(1, 0.86, 0.4, 1), 110 + pLate, Color(1, 0.6, 0.36, 1), 260, Color(0.86, 0.76, 0.88, 1)))
Anim(fExpire(fGreater(pAge, 690 + pLate)))

local burst = false

function Update(seconds)
    if not burst then
        burst = true
        CreateParticles(38)
    elseif GetParticleCount() == 0 then
        Done()
    end
end
