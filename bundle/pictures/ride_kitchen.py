"""The machines of the kitchens at the rides. A world gives their colours and draws its own supplies and food."""
import ship_food as food
import ship_kitchen as galley
from kit import *


class Kitchen:
    world = ''
    stove, stove_top, better = TOMATO, galley.IRON, GOLD
    burner_colour, pan_colour = TEAL, '#5c4a66'
    jukebox_colour = TOMATO
    coffee_colour = '#c8553f'

    def badge(self):
        """On the coffee machine, 20 wide and 14 high around (0, 0)"""
        return ''

    def cola_tank(self):
        """Behind the tap, which hides its middle; from y = -44 to 32, 50 wide"""
        return galley.barrel()

    def thing(self, name_, width, height, draw):
        picture(f'restaurants/{self.world}/objects/{name_}', width, height)(lambda: galley.at(width / 2, height / 2, draw()))

    def moving(self, name_, width, height, frames, timelines, columns=8):
        animation(f'restaurants/{self.world}/objects/{name_}', width, height, (width // 2, height // 2),
                  [lambda draw=draw: galley.at(width // 2, height // 2, draw()) for draw in frames], timelines, columns)

    def station(self, name_, width, height, draw):
        """Looks the same at work"""
        self.moving(name_, width, height, [draw], dict.fromkeys(('empty', 'work', 'ready'), (1000, [1])))

    # Stoves

    def stove_door(self):
        """Behind it glow the coals, 0, 32 from the middle of the stove"""
        return solid(galley.DOOR, '#53233f', fill(ellipse(0, 42, 22, 9), '#a8412f'), *(stroke(f'M{x} 22V42', '#3a1a36', 2.4) for x in (-14, 0, 14)), line=2.8, shade=0, rim=0)

    def cooker(self, better):
        ring = ''.join(stroke(ellipse(0, -7, r, r * .4), c, w) for r, c, w in ((25, '#2f1f3c', 4), (16, '#8a5a5c', 2.4), (8, '#8a5a5c', 2.4)))
        return galley.cabinet(self.stove, self.stove_top, better, self.stove_door()) + ring

    def pan(self):
        handle = 'M22 3L40 10'
        return stroke(handle, INK, 11) + stroke(handle, WOOD, 5) + solid(ellipse(0, -1, 30, 13), self.pan_colour, line=3.2, shade=0, rim=2) + solid(ellipse(0, -2.5, 26, 10), dark(self.pan_colour, .45), line=0, shade=0, rim=0)

    def burner(self):
        """A small round stove on legs: a pot stands on it"""
        feet = ''.join(solid(box(x, 16, 8, 12, 3), galley.IRON, line=3, shade=2, rim=0) for x in (-25, 17))
        window = solid(ellipse(0, 11, 13, 6.5), '#53233f', *(fill(f'M{x} 18C{x - 5} 14 {x - 2} 9 {x} 5C{x + 3} 9 {x + 5} 14 {x} 18z', c) for x, c in ((-6, '#ff9a3c'), (6, '#ff9a3c'), (0, '#ffd35a'))), line=2.6, shade=0, rim=0)
        body = solid('M-29 -6H29L26 20Q0 26 -26 20z', self.burner_colour, window, line=3.4, shade=6, rim=2.6)
        return shadow(0, 28, 36, 6) + feet + body + solid(ellipse(0, -6, 30, 10), galley.IRON, stroke(ellipse(0, -6, 20, 6), '#ff9a4a', 2.6), line=3.2, shade=0, rim=2)

    # On the counters

    def coffee(self, number):
        def machine(t, ready, better):
            return galley.coffee_machine(t, ready, better, self.coffee_colour, self.badge())
        frames = [lambda: machine(0, False, number == 2)] + [lambda i=i: group(machine(i / 6, False, number == 2), x=0 if i % 2 else .7) for i in range(6)]
        frames += [lambda i=i: machine(1, True, number == 2) + galley.steam_over(i / 6) for i in range(6)]
        return frames, {'empty': (100, [1]), 'work': (110, [*range(2, 8), dict(jumpto=0)]), 'ready': (110, [*range(8, 14), dict(jumpto=0)])}

    def cola(self, better):
        frames = [lambda: galley.tap(0, False, better)] + [lambda i=i: galley.tap(i / 8, False, better) for i in range(1, 9)] + [lambda: galley.tap(1, True, better)]
        return [lambda draw=draw: group(draw(), y=10) for draw in frames], {'empty': (1000, [1]), 'work': (400, [*range(1, 10)]), 'ready': (1000, [10])}

    def ice(self):
        """A bucket of cubes"""
        cubes = ''.join(group(solid(box(-6, -6, 12, 12, 3), '#d8f4ff', fill(box(-4, -4, 4, 4, 1), '#ffffff'), line=2.4, shade=2, rim=1), x=x, y=y, turn=t)
                        for x, y, t in ((-10, -6, 12), (9, -7, -20), (0, -13, 38), (-3, -3, -8), (12, -1, 20)))
        return solid(ellipse(0, 0, 20, 6), '#8fb6c8', line=3, shade=0, rim=0) + cubes + solid('M-20 1Q0 8 20 1L16 21Q0 25 -16 21z', galley.STEEL, fill(star(0, 13, 6, 6, .3), SKY), line=3, shade=5, rim=2)

    def chili(self):
        """Its gauge fills behind the ring"""
        pepper = 'M-9 -9C0 -13 7 -8 7 0C7 9 -2 12 -11 9C-4 6 -2 2 -4 -2C-8 -3 -10 -6 -9 -9z'
        stem = 'M-6 -10Q-8 -16 -2 -17'
        ring = ellipse(0, 0, 17)
        return solid(box(-14, 15, 28, 8, 4), WOOD, line=3, shade=2, rim=1) + stroke(ring, INK, 10) + stroke(ring, GOLD, 4.6) + \
            solid(pepper, '#e02f2f', line=2.8, shade=3, rim=1.8) + stroke(stem, INK, 6.4) + stroke(stem, LEAF, 3)

    def warmer(self):
        return galley.warmer()

    def above_jukebox(self):
        """Looks out behind it: from y = -90 to -60, 96 wide"""
        return ''

    def jukebox(self, better, beat=None):
        """Its round window is free: the gauge is behind it. beat: how far its lamps have run, when it plays"""
        colour = GOLD if better else self.jukebox_colour
        face = 'M-22 12V-34Q-22 -54 0 -54Q22 -54 22 -34V12z'
        hollow = 'M-22 12H22V-34Q22 -54 0 -54Q-22 -54 -22 -34z'
        case = 'M-36 60V-34Q-36 -72 0 -72Q36 -72 36 -34V60z'
        text = shadow(0, 60, 46, 9) + self.above_jukebox() + solid(case + hollow, colour, line=3.4, shade=6, rim=3) + stroke(face, INK, 7) + stroke(face, CREAM, 3)
        text += solid(box(-26, 22, 52, 28, 7), dark(colour, .35), *(stroke(f'M{x} 26V46', GOLD, 3) for x in range(-18, 22, 9)), line=3, shade=2, rim=1)
        note = 'M-6 -8V-28L9 -32V-13'
        text += stroke(note, INK, 8) + fill(ellipse(-10, -8, 7, 6) + ellipse(5, -12, 7, 6), INK) + stroke(note, CREAM, 3) + fill(ellipse(-10, -8, 4.4, 3.4) + ellipse(5, -12, 4.4, 3.4), CREAM)
        for i, (x, y) in enumerate(((-29, 8), (-29, -12), (-29, -32), (-20, -56), (0, -63), (20, -56), (29, -32), (29, -12), (29, 8))):
            lit = beat is not None and (i + beat) % 3 == 0
            text += lamp(x, y, 3.4, (GLOW, '#ff9d8a', '#8fe0d0')[i % 3], 5 if lit else 0)
        return text

    def chopper(self, better, turn=None):
        """A mill: meat goes in above and comes out in strings"""
        colour = GOLD if better else galley.STEEL
        angle = math.radians((turn or 0) * 60 - 60)
        hx, hy = 21 + 9 * math.cos(angle), -2 + 13 * math.sin(angle)
        meat = solid(smooth((-17, -24), (-12, -34), (0, -37), (12, -33), (15, -24)), '#e0575a', stroke('M-8 -29q5 -4 9 0', '#ffd9d0', 3), line=2.8, shade=3, rim=1.5) if turn is not None else ''
        strings = ''.join(stroke(f'M{x} 4q{2 * ((turn or 0) % 2) - 1} 6 0 14', c, 3.6) for x, c in ((-26, '#e0575a'), (-22, '#f58a84'), (-18, '#e0575a'))) if turn is not None else ''
        crank = f'M15 -2L{f(hx)} {f(hy)}'
        return shadow(0, 40, 28, 6) + solid('M-8 10H10L14 40H-12z', colour, line=3, shade=4, rim=2) + meat + solid('M-20 -25H18L10 -12H-12z', colour, line=3, shade=3, rim=2) + strings + \
            solid(box(-20, -13, 36, 22, 9), colour, fill(box(-20, -4, 36, 4, 0), TEAL), line=3.2, shade=5, rim=2.6) + solid(ellipse(-20, -1, 7, 10), '#7d6a86', *(fill(ellipse(x, y, 1.4), INK) for x, y in ((-21, -6), (-18, -2), (-22, 1), (-19, 5))), line=3, shade=0, rim=1) + \
            stroke(crank, INK, 8) + stroke(crank, '#eef2f6', 3.4) + solid(ellipse(hx, hy, 5.4), TOMATO, line=2.6, shade=2, rim=1)

    def chop(self, number):
        """The mill at work"""
        better = number == 2
        self.moving(f'meat_chopper{number}', 72, 104, [lambda: self.chopper(better)] + [lambda i=i: self.chopper(better, i) for i in range(6)],
                    {'empty': (1000, [1]), 'ready': (1000, [1]), 'work': (80, [*range(2, 8), dict(jumpto=0)])}, 4)

    def bowl(self, number, capacity, draw):
        """Below it: a frame for each number of portions"""
        self.moving(f'minced_meat{number}', 64, 72, [lambda n=n: draw(n) for n in range(capacity + 1)], {'main': (1000, [1])}, 5)

    def equip(self):
        """Draws all of it"""
        for number in (1, 2):
            better = number == 2
            self.station(f'stove{number}', 100, 116, lambda b=better: self.cooker(b))
            self.moving(f'coffee{number}', 72, 104, *self.coffee(number), 7)
            self.moving(f'cola{number}', 60, 96, *self.cola(better), 5)
            self.moving(f'jukebox{number}', 104, 196, [lambda b=better: self.jukebox(b)] + [lambda b=better, i=i: self.jukebox(b, i) for i in range(3)],
                        {'close': (1000, [1]), 'ready': (420, [2, 3, 4, dict(jumpto=0)]), 'work': (130, [2, 3, 4, dict(jumpto=0)])}, 4)
        self.thing('cola_back', 88, 108, self.cola_tank)
        self.moving('cola_flow', 16, 40, [lambda i=i: stroke(f'M0 -12q{1.5 - i % 2 * 3} 8 0 13t0 10', food.COLA, 3.6) + stroke(f'M-.8 {-9 + 5 * i}v5', '#c98a6a', 1.4) for i in range(4)], {'main': galley.looped(4, 70)})
        self.moving('trashbin', 88, 112, [lambda i=i: galley.bin_(i) for i in range(6)], {'main': (90, range(6, 0, -1))}, 3)
        self.station('burner', 84, 80, self.burner)
        picture(f'restaurants/{self.world}/interior/fresh_box', 84, 72)(galley.fresh_box)
        self.thing('coals', 84, 48, self.coals)
        self.thing('pan', 100, 44, self.pan)
        self.thing('ice', 64, 72, self.ice)
        self.thing('chili', 64, 72, self.chili)
        self.thing('food_holder_st', 72, 48, self.warmer)
        for number in (1, 2):
            self.thing(f'food_holder_st/food_holder0{number}', 72, 104, galley.cabinet_of_warmth)
        self.thing('dish_of_the_day_number', 36, 28, lambda: solid(box(-14, -10, 28, 20, 6), '#8c4a9c', line=3, shade=2.5, rim=1))

    def coals(self):
        return group(galley.embers_glow(), x=-42, y=-24)

    def supplies(self, **drawn):
        for name_, draw in drawn.items():
            self.thing(name_, 64, 72, draw)

    def stations(self, **drawn):
        """Supplies that the shop shows as machines"""
        for name_, draw in drawn.items():
            self.station(name_, 64, 72, draw)

    def cooked(self, **drawn):
        """In the pan or on the fire"""
        for name_, draw in drawn.items():
            self.thing(name_, 72, 72, draw)

    def cut(self, **drawn):
        """What the cook has on her board, at its parts one after the other"""
        for name_, draws in drawn.items():
            frames = [lambda i=i, draws=draws: group(*(draw() for draw in draws[:i]), y=-8, scale=.8) for i in range(1, len(draws) + 1)]
            keys = [*range(1, len(frames) + 1), dict(jumpto=0)]
            self.moving('cut_' + name_, 72, 56, frames, {'main': (500, keys), 'work': (500, keys), 'work1': (300, keys)})

    def orders(self, **drawn):
        """What the cook is asked for: a button, and the ticket that hangs until it is done"""
        def button(draw):
            return solid(ellipse(0, 0, 19), '#fffaf0', line=3.4, shade=3, rim=1, depth=.15) + stroke(ellipse(0, 0, 16.5), TOMATO, 2.4) + group(draw(), y=1, scale=.62)

        def ticket(draw):
            return solid(box(-10, -12, 20, 25, 3), '#fffaf0', line=2.6, shade=2, rim=0, depth=.15) + solid(ellipse(0, -12, 3.4), TOMATO, line=2, shade=1, rim=0) + group(draw(), y=2, scale=.38)
        for name_, draw in drawn.items():
            self.thing('button_' + name_, 52, 52, lambda draw=draw: button(draw))
            self.thing('ticket_' + name_, 30, 36, lambda draw=draw: ticket(draw))

    # What is carried and eaten: a frame for every bite

    def items(self, **drawn):
        for name_, draws in drawn.items():
            draws = draws if isinstance(draws, tuple) else (draws,)
            path = f'restaurants/{self.world}/items/{name_}'
            if len(draws) == 1:
                picture(path, 60, 62)(lambda draw=draws[0]: food.carried(draw))
            else:
                animation(path, 60, 62, (30, 31), [lambda draw=draw: food.carried(draw) for draw in draws], {'main': (100, range(1, len(draws) + 1))})

    def together(self, **drawn):
        """What shares a plate, from back to front, each with its place: one picture, eaten in turn"""
        def plate(parts, eaten):
            return group(*(group(draws[n](), x=x, y=y, scale=food.SCALE) for (x, y, draws), n in zip(parts, eaten) if n < len(draws)), x=46, y=40)
        for name_, parts in drawn.items():
            eaten, bites = [0] * len(parts), []
            while any(n < len(part[2]) for n, part in zip(eaten, parts)):
                bites.append(tuple(eaten))
                eaten[min(range(len(parts)), key=lambda i: eaten[i] / len(parts[i][2]))] += 1
            frames = [lambda parts=parts, eaten=eaten: plate(parts, eaten) for eaten in bites[::2]]
            animation(f'restaurants/{self.world}/items/{name_}', 92, 76, (46, 38), frames, {'main': (100, range(1, len(frames) + 1))})

    def drinks_and_plates(self):
        self.items(plate=food.plate, dirty_plate=food.dirty_plate, dirty_glass01=food.dirty_glass, coffee=food.coffee, ice01=food.cubes, cola01=food.glass,
                   cola_ice01=lambda: food.glass(ice=True, slice_=True), **{name_: tuple(lambda left=left, sauce=sauce: sauce(left) for left in (1, .6, .2)) for name_, sauce in (('souse_white', food.remoulade), ('souse_red', food.ketchup))})


def in_bites(draw, *left):
    """The whole, and what is left of it after each bite from the right"""
    def bitten(share):
        end = -24 + 48 * share
        return clipped(f'M-40 -34H{f(end)}q-5 5 0 9q-6 4 0 9q-6 4 0 9q-5 4 0 9q-5 4 0 9q-5 4 0 9V34H-40z', draw())
    return (draw, *(lambda share=share: bitten(share) for share in left))
