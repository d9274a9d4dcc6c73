using System.Collections;
using System.Globalization;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player looks at his own village and at what visitors have left there.</summary>
public sealed class HUD_VillageReaction
    : UIMenu<HUD_VillageReactionArgs>,
        ILoadedPlayerContextStateListener,
        IPublicPlayerInfoStateListener,
        ISetVisibilityForVillageReactionsContextStateListener
{
    const string Album = "Dunmarrow";

    public IntViews totalAmountOfLikes = new();
    public IntViews totalAmountOfReactions = new();
    public BoolViews isReactionsVisible = new();

    /// <summary>The path of the latest screenshot.</summary>
    public StringViews savedPictureViews = new();
    public TriggerViews pictureTakenViews = new();

    readonly IGroup<UIEntity> displayed = UI.GetGroup(UIMatcher.DisplayVillageReaction);
    CanvasGroup canvasGroup = null!;
    IListenerHandle? listener;

    public override void Init(HUD_VillageReactionArgs args)
    {
        DioramaContexts.SharedInstance.Input.IsIgnoreGameBoardTouch = true;
        canvasGroup = SceneObject.GetOrAdd<CanvasGroup>();
        canvasGroup.IgnoreParentGroups = true;
        var handle = ListenerHandles.Take(ref listener);
        handle.AddLoadedPlayerContextStateListener(this);
        handle.AddSetVisibilityForVillageReactionsContextStateListener(this);
        isReactionsVisible.Value = true;
    }

    public void CloseClicked() => NewAction().AddSetVillageReactionsModeAction(false);

    public override void GoBack() => CloseClicked();

    public void TakeScreenShot() => StartRoutine(SaveScreenShot());

    public void ShowDisplayedReaction() => SetVisible(true);

    /// <summary>
    /// Hides the emojis. Their time stands still meanwhile, so each is shown for the rest of it later.
    /// </summary>
    public void HideDisplayedReaction() => SetVisible(false);

    public void IsLoadedPlayerChanged(bool newValue)
    {
        if (newValue)
            listener?.ReplacePublicPlayerInfoStateListener(Meta.LoadedPlayerEntity!.id, this);
        else
            listener?.TryRemovePublicPlayerInfoStateListener();
    }

    public void PublicPlayerInfoChanged(
        int newLevel,
        string newDisplayName,
        TemplateId newPortraitTemplateId,
        float newTrophies,
        int newLongestStreak,
        bool newIsOnline,
        int newLastActiveUtcSeconds,
        bool newIsVip,
        string newDisplayNameRichText,
        TrophiesDetailsConfig newTrophiesDetails,
        ClanProjectContributionDetails newClanProjectContributionDetails,
        int newTotalAmountOfVillageLikes,
        int newTotalAmountOfVillageReactions
    ) =>
        (totalAmountOfLikes.Value, totalAmountOfReactions.Value) = (
            newTotalAmountOfVillageLikes,
            newTotalAmountOfVillageReactions
        );

    public void PublicPlayerInfoRemoved() => Views.Clear(totalAmountOfLikes, totalAmountOfReactions);

    public void SetVisibilityForVillageReactionsChanged(bool newValue) => isReactionsVisible.Value = newValue;

    public void SetVisibilityForVillageReactionsRemoved() { }

    // The emojis of a visit share the switch but have no button for it, so the display leaves it on.
    protected override void CleanUp()
    {
        SetVisible(true);
        DioramaContexts.SharedInstance.Input.IsIgnoreGameBoardTouch = false;
        ListenerHandles.Return(ref listener);
    }

    void SetVisible(bool isVisible)
    {
        UI.ReplaceSetVisibilityForVillageReactions(isVisible);
        foreach (var reaction in displayed)
        {
            if (reaction.HasStartEndRealTime)
                reaction.IsPause = !isVisible;
        }
    }

    // Takes a picture of the village without the display. A desktop has no gallery, so the album is a folder beside the
    // saved game.
    IEnumerator SaveScreenShot()
    {
        canvasGroup.Alpha = 0;
        yield return Wait.EndOfFrame;

        var folder = Path.Combine(EngineApplication.DataFolder, Album);
        var name =
            $"Screenshot_{Album}_{DateTime.Now.ToString("yyyy-MM-dd-HH-mm-ss", CultureInfo.InvariantCulture)}.png";
        try
        {
            Directory.CreateDirectory(folder);
            Screen.Capture().Save(Path.Combine(folder, name));
            savedPictureViews.Value = Path.Combine(folder, name);
            pictureTakenViews.Trigger();
        }
        finally
        {
            canvasGroup.Alpha = 1;
        }
    }
}
