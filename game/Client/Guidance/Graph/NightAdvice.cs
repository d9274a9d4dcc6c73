namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>What the guide remembers of its advice for the coming night.</summary>
public sealed class NightAdvice
{
    /// <summary>
    /// Whoever has asked for the way into a night wants to arrive there, so few things come before it. What somebody builds
    /// meanwhile doesn't count.
    /// </summary>
    const int MostOnAWay = 5;

    /// <summary>A longer way is worth it before a night that the player would probably lose.</summary>
    const int MostBeforeAHardNight = 16;

    /// <summary>More of them would be a chore.</summary>
    const int MostTrees = 2;

    int given;
    int trees;
    int lastDay = -1;

    /// <summary>Whether tonight's fight has been lost already. Its rating was too kind then.</summary>
    public bool IsAfterDefeat { get; set; }

    public bool IsEnough(bool isHard) => given >= (isHard ? MostBeforeAHardNight : MostOnAWay);

    public bool IsEnoughFelled => trees >= MostTrees;

    /// <summary>Notes that something is shown. Returns whether it is the day's first time, and needs a reason.</summary>
    public bool Give(int day, bool counts, bool isTree)
    {
        if (counts)
            (given, trees) = (given + 1, trees + (isTree ? 1 : 0));
        var isFirst = day != lastDay;
        lastDay = day;
        return isFirst;
    }

    /// <summary>The player asks anew.</summary>
    public void Begin() => (given, trees) = (0, 0);
}

/// <summary>
/// Ends the way that led into a night when the night is over. On a morning that is still being set up, the guide would find
/// nothing to advise, and lead on into the next night.
/// </summary>
public sealed class LearnFromTheNightSystem(CoreContext core, MetaContext meta, NightAdvice advice) : IExecuteSystem
{
    public void Execute()
    {
        if (!core.HasWin && !core.HasDefeat)
            return;

        advice.IsAfterDefeat = core.HasDefeat;
        if (meta.ActiveTutorialQuestEntity is { IsGuideQuest: true } quest)
            quest.IsGuideQuest = quest.IsActiveTutorialQuest = false;
    }
}
