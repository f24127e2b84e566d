"""The shop between two evenings: the board with its buttons, and what they sell. An upgrade has an icon, with a dark twin for
who cannot pay it, and stands in the room as the restaurant's own machine; all of it is drawn with the shapes of the kitchens.

A picture of the room stands by its middle where config/{world}/shop.xml says."""
import cook
import gold_mine
import haunted_house
import helper
import kitchen as common
import log_ride
import quilla
import ship_kitchen as galley
import ship_room
import submarine
import tree_top
import ui
from body import Face, Pose
from effects import heart
from kit import *
from minigames import clock

# The board at the bottom, and the awning over the room

WIDE, HIGH = 108, 124


@picture('shop/border_bottom', 1024, 172)
def board():
    planks = ''.join(stroke(f'M0 {y}H1024', '#7a4038', 2.4, .7) for y in (72, 112, 152))
    text = solid('M-10 14H1034V190H-10z', '#a8604a', planks, line=4, shade=0, rim=4) + fill(box(70, 26, 672, 140, 20), '#5a2a44', .5)
    return text + ''.join(lamp(16 + i * 62, 14, 5.5, (GLOW, '#ff9d8a', GLOW, '#8fe0d0')[i % 4], 3.4) for i in range(17))


@picture('shop/border_top', 1024, 72)
def bar():
    text = solid('M-10 -10H1034V56H-10z', '#7d3a5c', line=4, shade=5, rim=0)
    return text + fill(box(166, 6, 546, 42, 21), '#3f1c40', .6) + fill(box(874, 6, 142, 42, 21), '#3f1c40', .6) + stroke('M0 54H1024', GOLD, 3)


def post():
    """Down to the board"""
    return clipped('M0 14H20V564H0z', solid('M4 -10H16V580H4z', WOOD, line=3, shade=3, rim=1.5), *(lamp(10, y, 4, glow=3) for y in range(42, 560, 48)))


picture('shop/border_left', 20, 564)(post)
picture('shop/border_right', 20, 564)(post)


def frame(colour, plate, state):
    text = group(ui.sign(WIDE, HIGH, colour, {'': 'up', '_a': 'over', '_p': 'down', '_dis': 'up'}[state], 22))
    dy = 6 if state == '_p' else 0
    return text + fill(box(21, 13 + dy, WIDE - 42, 71, 12), plate, .55) + fill(box(19, 87 + dy, WIDE - 38, 18, 9), '#241030', .92)  # the price may be grey


for state in ('', '_a', '_p'):
    picture('ui/buttons/shop_frame' + state, WIDE, HIGH, TEAL, '#fff1d6', state)(frame)
    picture('ui/buttons/shop_frame_dec' + state, WIDE, HIGH, '#a05aa8', '#fff1d6', state)(frame)
picture('ui/buttons/shop_frame_dis', WIDE, HIGH, '#6a5570', '#8d7a90', '_dis')(frame)


# Icons

SIZE = 76


def icon(path, draw, scale=1, x=0, y=0, mark=''):
    def show(opacity):
        return group(group(draw(), scale=scale, x=SIZE / 2 + x, y=SIZE / 2 + y), mark, opacity=opacity)
    picture(path, SIZE, SIZE, 1)(show)
    picture(path + '_d', SIZE, SIZE, .45)(show)


def card(draw, x, y, width, at=6, size=64):
    """A piece of something large: from x, y, so wide"""
    window, scale = box(at, at, size, size, size / 5.3), size / width
    return fill(window, '#fff1d6') + clipped(window, group(draw(), x=at - x * scale, y=at - y * scale, scale=scale)) + stroke(window, INK, 3.4)


def hung(draw, number, on_counter):
    """A garland where it hangs: before a counter's front, or below the ceiling's beam. The dearer one is lit in the evening."""
    back, top = (('#f0c79a', '#a8684a'), ('#7d5a9c', '#4f2f5c'))[number > 1]
    if on_counter:
        back, top = (('#c98a68', '#f4d2a0'), ('#8a4a58', '#e3ae74'))[number > 1]
    edge = 4 if on_counter else -2
    beam = fill(f'M-99 -99H1099V{edge}H-99z', top) + stroke(f'M-99 {edge}H1099', INK, 2.4)
    return fill('M-99 -99H1099V199H-99z', back) + beam + draw(number)


def sample(path, *cards):
    for end, opacity in ('', 1), ('_d', .45):
        picture(path + end, SIZE, SIZE, opacity)(lambda opacity: group(*(card(*each) for each in cards), opacity=opacity))


FASTER = group(common.speed(), x=44, y=40, scale=1.05)
CHEERING = solid(heart(58, 56, 14), TOMATO, fill(ellipse(52, 50, 3.4, 2.4), '#ffffff', .85), line=3, shade=3, rim=1.5)
SAFE = group(solid('M0 -13Q10 -8 13 -9Q13 8 0 15Q-13 8 -13 -9Q-10 -8 0 -13z', SKY, stroke('M-5 0L-1 5L6 -5', '#ffffff', 3.4), line=3, shade=3, rim=1.5), x=58, y=56)


def plate_into_bin():
    flight = stroke('M-25 14Q-26 -14 -6 -25', GOLD, 3.4) + stroke('M-17 18Q-17 -2 -5 -12', GOLD, 2.6, .8)
    return group(galley.bin_(1), x=13, y=12, scale=.56) + flight + group(galley.food.dirty_plate(), x=8, y=-24, turn=24, scale=.62)


icon('shop/common/icons/quilla/upg01', plate_into_bin)
icon('shop/common/icons/quilla/upg02', lambda: quilla.side(.25), .2, -4, 32, FASTER)
icon('shop/common/icons/apprentice/upg02', lambda: common.bell(), 1, -34, -34, clock(58, 56, 13))


def stands_there(better):
    glow = halo(0, -80, 130, GLOW, .8) if better else ''
    return glow + shadow(0, -2, 46, 9, .42) + quilla.front(**(dict(left=((-47, -100), (-58, -128)), right=((47, -100), (58, -128)), trays=(True, True)) if better else {}))


for number in (1, 2):
    picture(f'shop/common/objects/quilla/upg0{number}', 150, 170, number > 1)(lambda better: group(stands_there(better), x=75, y=160, scale=.44))


# What one finds in each world

class Ship:
    """The pirate ship's shapes, under the names that the kitchens at the rides have"""
    coffee_colour, cola_tank, tap_at = '#c8553f', staticmethod(galley.barrel), 0
    badge = staticmethod(lambda: '')
    cooker = staticmethod(galley.fryer)
    ware = staticmethod(lambda safe: galley.basket(safe))


def many(draw, *places):
    return ''.join(group(draw(), x=x) for x in places)


def furnish(world, kitchen, room):
    objects, icons = f'shop/{world}/objects/', f'shop/{world}/icons/'
    is_ship = world == 'pirate_ship'

    def stands(path, width, height, draw):
        picture(path, width, height)(lambda: group(draw(), x=width / 2, y=height / 2))

    def coffee(better=False):
        return galley.coffee_machine(0, False, better, kitchen.coffee_colour, kitchen.badge())

    def tap(better=False):
        return kitchen.cola_tank() + group(galley.tap(0, False, better), y=0 if is_ship else 10)

    def stove(better=False, safe=False):
        return kitchen.cooker(better) + (group(galley.basket(safe) if is_ship else kitchen.pan(), y=-8) if is_ship or safe else '') + (lamp(0, 27, 7, SKY, 5) if safe else '')

    granny = cook.Granny(world)

    def chef(works):
        pose = cook.works()[0][2] if works else cook.stands()[0][0]
        return (halo(0, -10, 74, GLOW, .8) if works else '') + group(granny.draw(pose), y=60, scale=cook.SCALE)

    for name_ in ('granny', 'upg01'):
        stands(f'{objects}yolvie/{name_}', 140, 160, lambda: chef(False))
    stands(objects + 'yolvie/upg02', 140, 160, lambda: chef(True))
    stands(objects + 'coffee_st/upg02', 72, 104, coffee)
    stands(objects + 'coffee_st/upg03', 72, 104, lambda: coffee(True))
    one, two = ((-24,), (-29, 28)) if is_ship else ((-8,), (-22, 22))
    for number, places, better in ((1, one, False), (2, two, False), (3, two, True)):
        stands(f'{objects}cola_st/cola0{number}', 150, 108, lambda places=places, better=better: many(lambda: tap(better), *places))
    covers = (-84.5, .5) if is_ship else (-42,)  # both of the cook's places
    stands(objects + 'fresh_box/fresh_box', 84 * len(covers) + 2, 72, lambda: ''.join(group(galley.fresh_box(), x=x, y=-36) for x in covers))
    places = ((0,), (-45, 40)) if is_ship else ((0,), (-80, 0), (-80, 0, 80))
    looks = [(p, False, False) for p in places] + [(places[-1], True, False), (places[-1], True, True)]
    for number, (p, better, safe) in enumerate(looks, 1):
        stands(f'{objects}{"main_left" if is_ship else "main_right"}/upg0{number}', 270, 130, lambda p=p, better=better, safe=safe: many(lambda: stove(better, safe), *p))
    folder = {'gold_mine': objects + 'food_holder', 'log_ride': '', 'tree_top': ''}.get(world, objects + 'food_holder_st')
    for number in (1, 2) if folder else ():
        stands(f'{folder}/food_holder0{number}', 72, 120, lambda: group(galley.cabinet_of_warmth(), y=12) + group(galley.warmer(), y=-12))

    icon(icons + 'yolvie/upg02', lambda: cook.KNIFE, 1.1, -17, -8, FASTER)
    icon(icons + 'coffee_st/upg01', coffee, .8)
    icon(icons + 'coffee_st/upg02', lambda: coffee(True), .8, -6, 0, CHEERING if is_ship else FASTER)
    icon(icons + 'cola_st/cola02', lambda: many(tap, -21, 21), .62, -2, 4)
    icon(icons + 'cola_st/cola03', lambda: many(lambda: tap(True), -21, 21), .62, -3, 2, FASTER)
    icon(icons + 'food_holder_st/upg01', galley.cabinet_of_warmth, .78)
    icon(icons + 'food_holder_st/upg02', lambda: many(galley.cabinet_of_warmth, -28, 28), .62)
    on_fire = world in ('log_ride', 'gold_mine')
    icon(icons + 'main_center/upg02', (lambda: many(kitchen.burner, -32, 32)) if on_fire else lambda: group(galley.food.served(galley.food.salad), x=-15, y=-12) + group(galley.food.served(galley.food.tomatoes), x=15, y=14), .56 if on_fire else .8)
    icon(icons + 'main_center/upg04', kitchen.burner if on_fire else lambda: group(galley.food.served(galley.food.salad), y=12, scale=.8) + group(galley.fresh_box(), x=-42, y=-34), .86, 0, 0, SAFE)
    if is_ship:
        icon(icons + 'main_left/upg02', lambda: many(stove, -44, 44), .42)
        icon(icons + 'main_left/upg03', lambda: stove(True), .72, -4, -2, FASTER)
        icon(icons + 'main_left/bakeware', lambda: galley.basket(True), 1.05, 0, -4, SAFE)
    else:
        icon(icons + 'main_right/upg02', lambda: many(stove, -44, 44), .42)
        icon(icons + 'main_right/upg03', lambda: group(many(stove, -44, 44), y=16) + group(stove(), y=-50), .36, 0, 6)
        icon(icons + 'main_right/upg04', lambda: stove(True), .72, -4, -2, FASTER)
        safe = 'bakeware' if world in ('haunted_house', 'submarine') else 'upg05'
        icon(f'{icons}main_right/{safe}', lambda: stove(True, True), .66, 0, -4, SAFE)
        icon(icons + 'chili_st/upg01', kitchen.chili, 1.2, 0, 0)
        icon(icons + 'chili_st/upg02', kitchen.chili, 1.2, -4, -2, FASTER)
        icon(icons + 'jukebox/upg01', lambda: kitchen.jukebox(False), .42, 0, 3)
        icon(icons + 'jukebox/upg02', lambda: kitchen.jukebox(True, 0), .42, 0, 3)
        for number in (1, 2):
            stands(f'{objects}jukebox/jukebox0{number}', 104, 196, lambda n=number: kitchen.jukebox(n > 1, 0))
            mark = group(common.speed(), x=2, y=-2) if number > 1 else ''
            stands(f'restaurants/{world}/objects/chili_st/chili_st{"02" if number > 1 else ""}', 60, 64, lambda mark=mark: kitchen.chili() + mark)
    if on_fire:
        stands(objects + 'primus/primus01', 170, 80, lambda: many(kitchen.burner, 40))
        stands(objects + 'primus/primus02', 170, 80, lambda: many(kitchen.burner, -40, 40))
    if world in ('log_ride', 'tree_top'):
        icon(icons + 'meat_chopper/chopper_upg02', lambda: kitchen.chopper(True), .8, -2, -2, FASTER)
        icon(icons + 'meat_chopper/place_upg02', lambda: log_ride.bowl_of_mince(4), 1.3)
        for number in (1, 2):
            stands(f'{objects}meat_chopper/chopper_upg0{number}', 72, 104, lambda n=number: kitchen.chopper(n > 1))
            stands(f'{objects}meat_chopper/place_upg0{number}', 64, 72, lambda n=number: log_ride.bowl_of_mince(2 * n))

    # Decorations: a choice of two, and before it both
    ceiling, front = (600, 40) if is_ship else (sum(spans[1][:2]) / 2 - 34 for spans in (room.room.ceiling, room.room.counter_front))
    for name_, first, draw, x, y, width in (
            ('floor', 2, room.floor, 620, 490, 250), ('wall', 2, room.wall, 298, 112, 104),
            ('floor_kitchen', 1, room.tiles, 440, 60, 110), ('floor_decor', 1, room.rug, 60, 0, 104),
            ('decor1', 1, lambda n: hung(room.ceiling_string, n, False), ceiling, -14, 68), ('decor2', 1, room.statue, -20, 14, 136),
            ('decor3', 1, lambda n: hung(room.bar_string, n, True), front, -24, 68)):
        both, one, other = [f'{icons}interior/{name_}{end}' for end in (('00', '01', '02') if name_.startswith('decor') else ('', '01', '02'))]
        looks = [(lambda draw=draw, number=number: draw(number), x, y, width) for number in (first, first + 1)]
        sample(one, looks[0])
        sample(other, looks[1])
        sample(both, (*looks[0], 4, 46), (*looks[1], 26, 46))


class ShipRoom:
    FLOORS = {2: ('#c98d6a', ship_room.bordered), 3: ('#a8707c', ship_room.compass)}
    WALLS = {2: ('#5f5a94', '#e8b450', ship_room.stencilled), 3: ('#8a4458', '#f4c860', ship_room.panelled)}
    RUGS = {1: ('#5f7f9a', '#f0dcc0'), 2: ('#8f3f62', GOLD)}

    def floor(self, number): return ship_room.floor(*self.FLOORS[number])
    def wall(self, number): return ship_room.wall(*self.WALLS[number])
    def tiles(self, number): return ship_room.tiles(number > 1)
    def rug(self, number): return ship_room.rugs(*self.RUGS[number], lambda: fill(star(0, 0, 80, 8, .5), self.RUGS[number][1], .5), 3 + number)
    def ceiling_string(self, number): return ship_room.flags(number > 1)
    def statue(self, number): return ship_room.perch(number > 1)
    def bar_string(self, number): return ship_room.on_the_bar(number > 1)


class RideRoom:
    def __init__(self, room):
        self.room, self.floor, self.wall = room, room.floor, room.wall

    def tiles(self, number): return self.room.tiles(number > 1)
    def rug(self, number): return ship_room.rugs(*self.room.rugs[number - 1])
    def ceiling_string(self, number): return self.room.garland(number > 1, self.room.ceiling, 27)
    def statue(self, number): return self.room.statue(number > 1)
    def bar_string(self, number): return self.room.garland(number > 1, self.room.counter_front, 26)


furnish('pirate_ship', Ship, ShipRoom())
for world, file, room in (('log_ride', log_ride, log_ride.Camp), ('haunted_house', haunted_house, haunted_house.House), ('submarine', submarine, submarine.Boat),
                          ('tree_top', tree_top, tree_top.Nest), ('gold_mine', gold_mine, gold_mine.Mine)):
    furnish(world, file.kitchen, RideRoom(room()))
for number in (1, 2, 3):
    picture(f'shop/tree_top/interior/wall0{number}', 1024, ship_room.BASE + 2, number)(tree_top.Nest().wall)
