using static Balance.Enemies;
using static Balance.Group;
using static Balance.Side;

namespace Balance;

/// <summary>The nights that are written by hand. Each brings at most one new kind of enemy.</summary>
static class FirstNights
{
    /// <summary>
    /// The guidance relies on these sides, and on waves of three enemies or more. The first comes straight towards the south
    /// wall: from further west some would go round the corner of the house, where no open post reaches them.
    /// </summary>
    public static readonly NightPlan TutorialNight = new(
        new Wave(60, Of(3, Tutorial, SouthWall)),
        new Wave(150, Of(3, Tutorial, East)),
        new Wave(150, Of(4, Tutorial, FenceSide)),
        new Wave(120, Of(8, Tutorial, FenceSide), Of(4, Tutorial, North).After(120))
    )
    {
        Prize = "Survivor_Odell",
    };

    public static readonly NightPlan[] Plans =
    [
        // 1: slow ones, and only from sides that the two guards see from where they start
        new(
            new Wave(45, Of(3, Starter, East)),
            new Wave(90, Of(5, Starter, FenceSide)),
            new Wave(90, Of(7, Starter, East), Of(7, Starter, FenceSide).After(60))
        ),
        // 2: dogs
        new(
            new Wave(60, Of(10, Starter, North)),
            new Wave(210, Of(5, Dog, West), Of(8, Starter, North).After(90)),
            new Wave(210, Of(10, Starter, East), Of(6, Zombie, West).After(150))
        )
        {
            Prize = "Survivor_Juno",
        },
        // 3: spitters
        new(
            new Wave(60, Of(10, Zombie, East)),
            new Wave(210, Of(10, Zombie, South), Of(6, Dog, West).After(120)),
            new Wave(210, Of(4, Spitter, North), Of(10, Zombie, North)),
            new Wave(210, Of(12, Zombie, West), Of(8, Zombie, East).After(120))
        ),
        // 4: exploders
        new(
            new Wave(60, Of(14, Zombie, West)),
            new Wave(180, Of(12, Zombie, East).LedBy(Exploder, 2)),
            new Wave(180, Of(14, Dog, South)),
            new Wave(180, Of(20, Zombie, North), Of(6, Spitter, West).After(120))
        )
        {
            Prize = "Survivor_Pike",
        },
        // 5: the first brute
        new(
            new Wave(60, Of(18, Zombie, South), Of(8, Dog, North).After(90)),
            new Wave(180, Of(18, Zombie, East), Of(8, Spitter, East).After(60)),
            new Wave(240, Of(34, Zombie, North).LedBy(Brute), Of(8, Dog, West).After(90))
        ),
        // 6: the lesson on camouflage needs one in the first wave
        new(
            new Wave(60, Of(10, Zombie, East).LedBy(Camo)),
            new Wave(180, Of(16, Zombie, East), Of(8, Camo, West).After(90)),
            new Wave(180, Of(24, Zombie, South), Of(12, Dog, North).After(120)),
            new Wave(180, Of(10, Camo, North), Of(34, Zombie, East).After(90))
        ),
        // 7: crows
        new(
            new Wave(60, Of(12, Crow, North), Of(12, Zombie, East).After(60)),
            new Wave(180, Of(10, Angry, West), Of(16, Zombie, West).After(60)),
            new Wave(180, Of(8, Exploder, East), Of(16, Crow, South).After(90)),
            new Wave(180, Of(16, Angry, All), Of(30, Zombie, All).After(60))
        )
        {
            Prize = "Survivor_Bram",
        },
        // 8: nothing new, but much of it
        new(
            new Wave(60, Of(30, Zombie, East)),
            new Wave(180, Of(12, Spitter, West), Of(20, Angry, West).After(60)),
            new Wave(180, Of(36, Dog, All)),
            new Wave(180, Of(24, Angry, North), Of(8, Exploder, South).After(60), Of(30, Zombie, South).After(90))
        ),
        // 9: a charger
        new(
            new Wave(60, Of(16, Angry, South), Of(12, Crow, North).After(60)),
            new Wave(180, Of(26, Zombie, East).LedBy(Charger)),
            new Wave(180, Of(14, Camo, West), Of(24, Angry, West).After(60)),
            new Wave(180, Of(56, Zombie, All), Of(10, Spitter, North).After(90))
        ),
        // 10: all the big ones
        new(
            new Wave(60, Of(16, Angry, East), Of(12, Dog, West).After(90)),
            new Wave(180, Of(20, Zombie, North).LedBy(Charger, 3)),
            new Wave(180, Of(10, Exploder, South), Of(20, Angry, South).After(90)),
            new Wave(
                240,
                Of(40, Zombie, East).LedBy(Brute, 4),
                Of(24, Angry, All).After(90),
                Of(16, Crow, All).After(150)
            )
        ),
    ];
}
