using static Balance.Enemies;
using static Balance.Group;
using static Balance.Side;

namespace Balance;

/// <summary>The nights that are written by hand. Each brings at most one new kind of enemy.</summary>
static class FirstNights
{
    /// <summary>The guidance relies on these sides, and on waves of three enemies or more.</summary>
    public static readonly NightPlan TutorialNight = new(
        new Wave(60, Of(3, Tutorial, South)),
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
            new Wave(60, Of(8, Starter, North)),
            new Wave(210, Of(4, Dog, West), Of(6, Starter, North).After(90)),
            new Wave(210, Of(8, Starter, East), Of(4, Zombie, West).After(150))
        )
        {
            Prize = "Survivor_Juno",
        },
        // 3: spitters
        new(
            new Wave(60, Of(5, Zombie, East)),
            new Wave(210, Of(5, Zombie, South), Of(4, Dog, West).After(120)),
            new Wave(210, Of(3, Spitter, North), Of(5, Zombie, North)),
            new Wave(210, Of(6, Zombie, West), Of(4, Zombie, East).After(120))
        ),
        // 4: an exploder
        new(
            new Wave(60, Of(8, Zombie, West)),
            new Wave(180, Of(5, Zombie, East).LedBy(Exploder)),
            new Wave(180, Of(8, Dog, South)),
            new Wave(180, Of(10, Zombie, North), Of(4, Spitter, West).After(120))
        )
        {
            Prize = "Survivor_Pike",
        },
        // 5: the first brute
        new(
            new Wave(60, Of(10, Zombie, South), Of(5, Dog, North).After(90)),
            new Wave(180, Of(10, Zombie, East), Of(5, Spitter, East).After(60)),
            new Wave(300, Of(8, Zombie, North).LedBy(Brute))
        ),
        // 6: the lesson on camouflage needs one in the first wave
        new(
            new Wave(60, Of(3, Zombie, East).LedBy(Camo)),
            new Wave(240, Of(6, Zombie, East), Of(3, Camo, West).After(90)),
            new Wave(180, Of(8, Zombie, South), Of(4, Dog, North).After(120)),
            new Wave(180, Of(4, Camo, North), Of(6, Zombie, East).After(90))
        ),
        // 7: crows
        new(
            new Wave(60, Of(5, Crow, North), Of(5, Zombie, East).After(60)),
            new Wave(180, Of(5, Angry, West), Of(7, Zombie, West).After(60)),
            new Wave(180, Of(4, Exploder, East), Of(7, Crow, South).After(90)),
            new Wave(180, Of(10, Angry, All), Of(12, Zombie, All).After(90))
        )
        {
            Prize = "Survivor_Bram",
        },
        // 8: nothing new, but much of it
        new(
            new Wave(60, Of(16, Zombie, East)),
            new Wave(180, Of(8, Spitter, West), Of(12, Angry, West).After(60)),
            new Wave(180, Of(18, Dog, All)),
            new Wave(180, Of(15, Angry, North), Of(4, Exploder, South).After(90), Of(14, Zombie, South).After(150))
        ),
        // 9: a charger
        new(
            new Wave(60, Of(8, Angry, South), Of(6, Crow, North).After(60)),
            new Wave(180, Of(10, Zombie, East).LedBy(Charger)),
            new Wave(180, Of(10, Camo, West), Of(12, Angry, West).After(60)),
            new Wave(180, Of(26, Zombie, All), Of(6, Spitter, North).After(120))
        ),
        // 10: all the big ones
        new(
            new Wave(60, Of(6, Angry, East), Of(5, Dog, West).After(90)),
            new Wave(180, Of(6, Zombie, North).LedBy(Charger, 2)),
            new Wave(180, Of(4, Exploder, South), Of(5, Angry, South).After(90)),
            new Wave(
                360,
                Of(2, Angry, East).LedBy(Brute, 2),
                Of(12, Angry, All).After(150),
                Of(8, Crow, All).After(240)
            )
        ),
    ];
}
