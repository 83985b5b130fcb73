/*
 * Draws a car in the state that its damage in percent calls for. Show sets that state at once,
 * with parts at home or gone, while Hit animates the way from one value to the next and throws off
 * the parts it passes. Both leave body, cabin, smoke and flames to Dent. Show also stores the car
 * type from which Dent makes its sprite names, so it has to come before Hit.
 */
namespace Game.CarSmash;

/// <summary>A car that loses its parts as the damage grows. It stands on the node's place and faces left.</summary>
public sealed class CarView : Component
{
    const float Axle = 122,
        WheelHeight = 42;

    /// <summary>A part that comes off at this damage.</summary>
    sealed record Loose(Sprite Sprite, Vector2 Home, int Damage);

    /// <summary>
    /// Holds cabin, body and loose parts, so they sink and tilt as one while the shadow stays on
    /// the ground.
    /// </summary>
    Node chassis = null!;
    Sprite cabin = null!,
        body = null!,
        topper = null!,
        door = null!;
    Loose[] parts = [];
    Particles smoke = null!,
        flames = null!,
        splinters = null!;
    int type;

    internal static CarView Build()
    {
        var car = new CarView
        {
            cabin = Kit.Part("smash_cabin_0"),
            body = Kit.Part("smash_body_0"),
            topper = Kit.Part("smash_topper_0"),
            door = Kit.Part("smash_door_0"),
            smoke = Plume(Colour.Hex(0x2A2138, 0.75f), Colour.Hex(0x8E8AA0, 0.75f), 9, 2.6f),
            flames = Plume(Colour.Hex(0xFF5A20), Colour.Hex(0xFFD040), 36, 0.2f),
            splinters = new(Kit.Atlas, "smash_splinter")
            {
                StartSize = (16, 34),
                StartSpeed = (300, 620),
                Direction = 65,
                Spread = 90,
                Gravity = new(0, -1500),
                Spin = (-600, 600),
                Life = (0.5f, 0.8f),
            },
        };
        (car.flames.Additive, car.flames.Life) = (true, (0.5f, 0.9f));
        // Filled after the initializer because it shares topper and door with the fields through
        // which Show renames them. Homes are measured from the chassis.
        car.parts =
        [
            new(Kit.Part("smash_bumper"), new(-196, -62), 10),
            new(car.topper, default, 25),
            new(car.door, new(0, -34), 50),
            new(Kit.Part("smash_wheel"), new(-Axle, -76), 75),
            new(Kit.Part("smash_wheel"), new(Axle, -76), 100),
        ];
        car.chassis = Kit.Group(car.cabin, car.body).Holding([.. car.parts.Select(static part => part.Sprite.Node)]);
        return new Node(
            "car",
            Kit.Part("shadow_floor").Sized(500, 70),
            car.chassis,
            new Node("smoke").With(car.smoke).At(-140, 120),
            new Node("flames").With(car.flames).At(-130, 90),
            new Node("splinters").With(car.splinters).At(-170, 110)
        ).Add(car);
    }

    static Particles Plume(Colour one, Colour other, float rate, float endSize) =>
        new(Kit.Atlas, "soft")
        {
            Rate = rate,
            Life = (1.2f, 1.9f),
            StartSize = (70, 120),
            EndSize = endSize,
            StartSpeed = (90, 170),
            Direction = 82,
            Spread = 44,
            StartColour = (one, other),
        };

    /// <param name="damage">In percent.</param>
    public void Show(CarSmashData.PerkTypes perk, int damage)
    {
        type = (int)CarSmashRules.GetCarTypeByIndex(perk);
        (topper.Name, door.Name) = ($"smash_topper_{type}", $"smash_door_{type}");
        foreach (var (sprite, home, lostAt) in parts)
        {
            Tweens.Kill(sprite.Node);
            // A part that is still flying off has its motion on the node and its fade on the
            // sprite. Both must stop before the values are put back.
            Tweens.Kill(sprite);
            (sprite.Node.Position, sprite.Node.Rotation, sprite.Alpha, sprite.Node.Active) = (home, 0, 1, damage < lostAt);
        }
        Dent(damage, seconds: 0);
    }

    /// <summary>A blow has brought the damage from one value to another.</summary>
    public void Hit(int before, int damage, bool isCritical)
    {
        Dent(damage, seconds: 0.35f);
        splinters.Emit(isCritical ? 16 : 6);
        // Ends a shake that still runs and so brings the node back to its place. Otherwise fast
        // hits could add up to a lasting shift.
        Tweens.Complete(Node);
        Node.PunchMove(new(isCritical ? 46 : 18, 0), 0.3f, 6);
        Node.PunchRotate(isCritical ? -7 : -2.5f, 0.35f, 6);
        // Takes the parts whose threshold lies above the old damage and not above the new: from 20
        // to 55, topper (25) and door (50) fly off, but the bumper (10), gone before, does not fly
        // again.
        foreach (var (sprite, home, _) in parts.Where(part => before < part.Damage && part.Damage <= damage))
        {
            // Lands 160 to 299 to the right, behind the car. The fade ends at 0.9 seconds, just as
            // the flight does and the part is switched off.
            sprite
                .Node.JumpTo(home + new Vector2(GameRandom.Shared.Next(160, 300), -110), 300, 0.9f)
                .OnComplete(() => sprite.Node.Active = false);
            sprite.Node.RotateTo(-400, 0.9f);
            sprite.AlphaTo(0, 0.2f).Delay(0.7f);
        }
    }

    void Dent(int damage, float seconds)
    {
        // Rounds down to whole gift steps. The heights below match stage 4 exactly, so damage must
        // stay under a fifth step, or the wreck would stand at full height again.
        var stage = damage / CarSmashData.GiftStep;
        body.Name = stage >= 1 ? $"smash_body_dented_{type}" : $"smash_body_{type}";
        cabin.Name = damage >= 40 ? $"smash_cabin_cracked_{type}" : $"smash_cabin_{type}";
        cabin.Node.Scale = new(
            1,
            stage >= 4 ? 0.6f
                : stage >= 3 ? 0.85f
                : 1
        );
        body.Colour = cabin.Colour = stage >= 4 ? Colour.Hex(0x80707C) : Colour.White;
        (smoke.Node.Active, flames.Node.Active) = (stage >= 3, stage >= 4);
        // The chassis rides at 118 at first, sinks to 104 with a tilt at stage 3, and lies level
        // at 84 at stage 4.
        var (height, tilt) = stage switch
        {
            4 => (WheelHeight + 42, 0),
            3 => (WheelHeight + 62, 7),
            _ => (WheelHeight + 76, 0),
        };
        // A fall from the last hit may still run. It stops where it is, and the new one goes on
        // from there.
        Tweens.Kill(chassis);
        if (seconds == 0)
            (chassis.Y, chassis.Rotation) = (height, tilt);
        else
        {
            chassis.MoveYTo(height, seconds).Ease(Ease.OutBounce);
            chassis.RotateTo(tilt, seconds).Ease(Ease.OutBounce);
        }
    }
}
