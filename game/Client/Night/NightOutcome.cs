namespace Wrenfield.Dunmarrow.Diorama;

static class NightOutcome
{
    /// <summary>
    /// Whether this win has ended the story. The last night had no star before, and has one whenever it is fought again.
    /// </summary>
    public static bool HasJustEndedStory(CoreContext core, MetaContext meta, UIContext ui) =>
        core is { HasWin: true, HasDate: true }
        && NightRules.IsStoryWon(meta.Balance, core.Date.Day)
        && ui is { HasFinishNightScreenInfos: true, FinishNightScreenInfos.StarCount: 0 };

    /// <summary>The picture behind the night's result.</summary>
    public static string PictureOf(CoreContext core, MetaContext meta, UIContext ui) =>
        core.HasDefeat ? "picture/defeat"
        : HasJustEndedStory(core, meta, ui) ? "picture/peace"
        : "picture/victory";
}
