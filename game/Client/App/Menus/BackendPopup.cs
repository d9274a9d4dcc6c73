/*
 * Fills a pop-up from the notice in its arguments and keeps its time display up to date. Init
 * copies texts, picture and flags into the views and listens for the time state of the pop-up's
 * entity, whose two callbacks then show or clear the time. The button's function is remembered
 * until the press, which may ask for a reload before the menu closes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An announcement that the server has set up.</summary>
public sealed class BackendPopup : UIMenu<BackendPopupArgs>, IBackendPopupTimeStateListener
{
    public StringViews locaTitleViews = new();
    public StringViews locaTextViews = new();
    public StringViews imageTextViews = new();
    public SpriteViews imageSpriteViews = new();
    public BoolViews isEventPopup = new();
    public BoolViews isStartEventPopup = new();
    public BoolViews hasTimeLeftViews = new();
    public BoolViews showStartsInTime = new();
    public IntViews timeLeftViews = new();

    IListenerHandle? listener;
    BackendPopupButtonFunction buttonFunction;

    public override void Init(BackendPopupArgs args)
    {
        // Returns a listener left from an earlier Init and resets the button's function before
        // anything new is set.
        CleanUp();
        locaTitleViews.Value = args.backendPopupConfig?.locaTitle ?? Kind.TitleKey;
        // Without a notice only the title is set, and the button merely closes the menu because
        // its function is None.
        if (args.backendPopupConfig is not { } notice)
            return;

        ListenerHandles.Take(ref listener).AddBackendPopupTimeStateListener(UI.BackendPopupEntity!.id, this);
        (locaTextViews.Value, imageTextViews.Value) = (notice.locaText, notice.locaImageText);
        ShowPicture(notice.imageKey, imageSpriteViews);
        isEventPopup.Value = notice.backendPopupEventConfig is not null;
        isStartEventPopup.Value = notice.backendPopupEventConfig?.isStartEventPopup == true;
        showStartsInTime.Value = notice.showStartsInTime;
        buttonFunction = notice.buttonFunction;
    }

    /// <summary>
    /// Shows the picture with that key. The analytics service may know a newer one than the game came with.
    /// </summary>
    public static void ShowPicture(string? imageKey, SpriteViews views)
    {
        // The game's own sprite is set first, and the service's callback may replace it later. A
        // null or empty key never reaches the service.
        views.Value = Sprites.Find(imageKey ?? "");
        if (!string.IsNullOrEmpty(imageKey))
            Singletons.Tracking?.GetEventSprite(imageKey, sprite => views.Value = sprite);
    }

    public void OnSubmitButtonPressed()
    {
        if (Reloads(buttonFunction))
            UI.ReplaceReloadApp(newStartTutorial: false, newReAuthenticate: true);
        CloseMenu();
    }

    /// <summary>
    /// Saturates instead of wrapping: a value above the int range shows as 2147483647, not as a
    /// negative number.
    /// </summary>
    public void BackendPopupTimeChanged(long newTargetTime) =>
        (hasTimeLeftViews.Value, timeLeftViews.Value) = (true, int.CreateSaturating(newTargetTime));

    public void BackendPopupTimeRemoved() => Views.Clear(hasTimeLeftViews, timeLeftViews);

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        buttonFunction = BackendPopupButtonFunction.None;
    }

    /// <summary>
    /// A new function needs a case here. Otherwise the press throws before CloseMenu, and the menu
    /// stays open.
    /// </summary>
    static bool Reloads(BackendPopupButtonFunction function) =>
        function switch
        {
            BackendPopupButtonFunction.None => false,
            BackendPopupButtonFunction.ReloadApp => true,
            _ => throw new ArgumentOutOfRangeException(nameof(function), function, null),
        };
}
