/*
 * Adds the game's own commands and target lookup to a PlayScript. Extend registers them: zoom acts
 * at once, while the others wait for a condition and supply a text that tells what is still
 * missing.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What scripts can say and aim at beyond the engine's own commands, in the window as in tests.</summary>
public static class ClientScript
{
    public static void Extend(PlayScript script, Main main)
    {
        script.Commands["loaded"] = _ =>
            script.WaitUntil(() => main.IsPlaying, () => $"The start-up stands at {main.ApplicationState}.");
        script.Commands["look"] = words =>
            script.WaitUntil(() => WorldTargets.TryLookAt(words[0]), () => $"There is no {words[0]} on the board.");
        script.Commands["zoom"] = words => WorldTargets.Zoom(words[0]);
        // Compares as text and for equality: "owns gold 50" waits for exactly 50, and "050" would
        // never match.
        script.Commands["owns"] = words =>
            script.WaitUntil(
                () => $"{Owned(words[0])}" == words[1],
                () => $"The player owns {Owned(words[0])} {words[0]}."
            );
        // Before play has begun, no target is looked up in the world.
        script.Targets.Add(target => main.IsPlaying ? WorldTargets.OnScreen(target) : null);
    }

    static int Owned(string good) =>
        Singletons
            .CurrenciesAndResourcesService.GetOwnPlayerIncome()
            .AmountOf(
                Array.Find(Goods.InOrder.ToArray(), kind =>
                    Goods.NameOf(kind).Equals(good, StringComparison.OrdinalIgnoreCase)
                )
            );
}
