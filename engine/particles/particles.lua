-- The language of particle scripts. A script says which members its particles have beside those that drawing needs
-- (pPosition, pUp, pScale, pColor, pFrame), what each starts with and how each changes:
--
--     pAge = Allocate(1)
--     SetNumParticles(100)                          -- after the last Allocate
--     SetTexture("star")
--     pPosition:Init(dLocus + f2dRadius(20))        -- once, for a new particle
--     pAge:Anim(pAge + fAge())                      -- at every step; fAge() is its length in milliseconds
--     pColor:Anim(fFade(pAge, Color(1, 1, 1, 1), 800, Color(1, 1, 1, 0)))
--     Anim(fExpire(fGreater(pAge, 800)))
--
--     function Update(seconds)                      -- called before every step
--         CreateParticles(2)
--     end
--
-- Expressions are not calculated here: they are compiled into programs that run for each particle. In them, a vector
-- is multiplied by a number from the right, and fLess and its kin compare, as Lua makes true or false of "<" at once.

kBlendNormal = 0
kBlendOpaque = 1
kBlendAdditiveAlpha = 2
kBlendSubtractive = 3
kBlendMultiplicative = 4
kBlendMode = "blendmode"

ValueMT = {}

-- An operation and its operands. The globals t, base, size and sizes hold what was built last.
function CreateValue(name, args)
    t = { cmd = name, params = args }
    return setmetatable(t, ValueMT)
end

local function AddOperators(metatable)
    for event, name in pairs({ __add = "add", __sub = "sub", __mul = "mul", __div = "div", __lt = "lt", __le = "le" }) do
        metatable[event] = function(a, b) return CreateValue(name, { a, b }) end
    end
    metatable.__unm = function(a) return CreateValue("unm", { a }) end
end

AddOperators(ValueMT)
AddOperators(ParticleMemberMT)

function ValueMT.__index(value, key)
    if type(key) == "number" then return CreateValue("vindex", { value, key }) end
    return ValueMT[key]
end

function ParticleMemberMT.__index(member, key)
    if type(key) ~= "number" then return ParticleMemberMT[key] end
    base, size = GetParticleMemberParts(member)
    return CreateValue("index", { base, key })
end

function CompileParameters(list)
    local widths = {}
    for i = 1, #list do widths[i] = CompileParam(list[i]) or 0 end
    sizes = widths
    return widths
end

local function CompileAssignment(member, value)
    base, size = GetParticleMemberParts(member)
    CompileParameters({ CreateValue("assign", { value, base, size }) })
end

function ParticleMemberMT.Init(member, value)
    CompileAssignment(member, value)
    AccumulateInitStream()
end

function ParticleMemberMT.Anim(member, value)
    CompileAssignment(member, value)
    AccumulateAnimStream()
end

function Init(statement)
    CompileParameters({ statement })
    AccumulateInitStream()
end

function Anim(statement)
    CompileParameters({ statement })
    AccumulateAnimStream()
end

function fGreater(a, b) return fLess(b, a) end
function fGreaterEqual(a, b) return fLessEqual(b, a) end

function Value(x) return setmetatable({ x }, ValueMT) end
function Vec2(x, y) return setmetatable({ x, y }, ValueMT) end
function Vec3(x, y, z) return setmetatable({ x, y, z }, ValueMT) end
function Color(r, g, b, a) return setmetatable({ r, g, b, a }, ValueMT) end

function SetBlendMode(mode) SetRendererOption1(kBlendMode, mode) end
function SetTexture(texture) _SetTexture(texture) end

-- Particles that move
function RequireVelocity()
    if pVelocity == nil then pVelocity = Allocate(2) end
end

function SetUpGravity(accel)
    RequireVelocity()
    pVelocity:Anim(pVelocity + fTimeScale(Vec2(0, accel)))
end

-- How many to make, and for how long
function Spawn(num)
    CreateParticles(num)
    Create()
end

function NewParticleGenerator()
    local time = 0
    function ParticlesPerSecond(pps, ms)
        time = time + ms
        local count = math.floor(time / 1000 * pps)
        if count > 0 then time = time - math.floor(count * 1000 / pps) end
        return count
    end
    return ParticlesPerSecond
end

function NewTimeout(seconds)
    local left = seconds
    return function(elapsed)
        if left < 0 then return true end
        left = left - elapsed
        return false
    end
end

function Update() end

-- An editor may offer these values; here they are what the script wrote.
function GUI_Slider(default) return default end
function GUI_Texture(default) return default end
function GUI_Select(default) return default end
function GUI_PickTexture(default) return default end
function GUI_Graph(t) return t end
function GUI_ColorPick(r, g, b, a) return r, g, b, a end
