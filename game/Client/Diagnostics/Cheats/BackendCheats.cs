namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Shows the game server's own cheats, each with editors for its arguments. The server is asked for them when they are
/// first drawn.
/// </summary>
public sealed class BackendCheats(IClient client) : IBackendCheats
{
    CheatCollection? cheatCollection;
    AuthenticationContext? askedDuring;

    public void Draw(string filter)
    {
        using var column = Gui.Column();
        if (cheatCollection is not null)
        {
            cheatCollection.Draw(filter);
        }
        else if (askedDuring is not null && askedDuring == Singletons.AuthenticationContext)
        {
            Gui.Label("Wait for backend cheats request response...");
        }
        else
        {
            // A game that is loaded anew drops the requests of the last one, so the list is asked for again.
            askedDuring = Singletons.AuthenticationContext;
            client.SendMessage(new RequestCheatsMessage(client, RequestCheatsSuccess));
        }
    }

    void RequestCheatsSuccess(Dictionary<string, string[]> cheats, string[] balanceValueIds) =>
        cheatCollection = CheatCollection.Parse(cheats, balanceValueIds, client);
}

public sealed class CheatCollection(IReadOnlyList<CheatFunction> functions)
{
    // The page leaves these cheats out, because they belong to other tools or change nothing.
    static readonly string[] ignoreCheatFunctions = ["AttackMyOwnVillage", "NightModeTesting", "ClearStage", "Noop"];

    public IReadOnlyList<CheatFunction> Functions => functions;

    /// <param name="cheats">The server's cheats with the descriptors of their arguments.</param>
    /// <param name="balanceValueIds">All templates that an argument can name.</param>
    /// <param name="client">Sends what is executed.</param>
    public static CheatCollection Parse(Dictionary<string, string[]> cheats, string[] balanceValueIds, IClient client)
    {
        List<CheatFunction> functions = [];
        foreach (var (name, descriptors) in cheats)
        {
            if (ignoreCheatFunctions.Contains(name))
                continue;
            try
            {
                var arguments = descriptors.Select(each => CheatArgumentFactory.Parse(each, balanceValueIds));
                functions.Add(new(name, [.. arguments.OfType<ICheatArgument>()], client));
            }
            catch (Exception exception)
            {
                Log.Error($"Can't parse function '{name}': {exception}");
            }
        }
        return new(functions);
    }

    public void Draw(string filter)
    {
        foreach (var function in functions.Where(function => CheatsTab.Matches(function.Name, filter)))
        {
            Gui.Space(10);
            using (Gui.Row())
                function.Draw();
        }
    }
}

/// <summary>One cheat of the server. A second press has to wait until a moment after the first was answered.</summary>
public sealed class CheatFunction(string name, IReadOnlyList<ICheatArgument> arguments, IClient client)
{
    const float SecondsBetweenSends = 1;

    bool sending;
    float lastSend = float.NegativeInfinity;

    public string Name => name;
    public IReadOnlyList<ICheatArgument> Arguments => arguments;

    public void Draw()
    {
        Gui.Label(name);
        using (Gui.Column())
        {
            foreach (var argument in arguments)
            {
                using (Gui.Row())
                    argument.Draw();
            }
        }
        var isResting = Time.UnscaledNow - lastSend <= SecondsBetweenSends;
        Gui.Enabled = !sending && !isResting;
        var caption =
            sending ? "Execute (Sending...)"
            : isResting ? "Execute (Sent)"
            : "Execute";
        if (Gui.Button(caption))
            Execute();
        Gui.Enabled = true;
    }

    public void Execute()
    {
        sending = true;
        object[] values = [.. arguments.Select(argument => argument.GetSerializedValue()!)];
        client.SendMessage(new CheatMessage(client, name, Finish, Finish, values));
        if (name == "GrantAllSurvivorsExperience")
            FillExperience();
    }

    /// <summary>
    /// Fills the survivors' experience here as the server does at the same time, so that no restart is needed to see
    /// it.
    /// </summary>
    static void FillExperience()
    {
        var survivors = MetaMatcher.AllOf(
            MetaMatcher.SurvivorTemplate,
            MetaMatcher.Experience,
            MetaMatcher.MaxExperience
        );
        foreach (var survivor in DioramaContexts.SharedInstance.Contexts.meta.GetGroup(survivors).GetEntities())
            survivor.ReplaceExperience(survivor.MaxExperience.Value);
    }

    void Finish() => (lastSend, sending) = (Time.UnscaledNow, false);
}
