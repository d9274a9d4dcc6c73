namespace Parley;

[Flags]
public enum ParleyPopupsLogFlags
{
    None = 0,
    Push = 1,
    Remove = 2,
    Everything = Push | Remove,
}

/// <summary>The pop-ups that are open, of every family. The one that was shown last is the topmost.</summary>
public static class ParleyPopups
{
    public static ParleyPopupsLogFlags LogFlags
    {
        get => Slot.Current.LogFlags;
        set => Slot.Current.LogFlags = value;
    }

    public static IReadOnlyList<object> Popups => Slot.Current.Popups;

    /// <summary>Which of its two layouts a pop-up shows.</summary>
    internal static bool IsPortrait => ParleyConnect.instance?.orientation == ParleyPresentationOrientation.Portrait;

    public static bool IsAPopupActive() => Popups.Count > 0;

    public static bool IsTopmostPopup(object popup) => Popups is [.., var last] && last == popup;

    /// <summary>
    /// Returns an order one above the highest that is open, or <see cref="ParleyPopupConstants.NoSortingOrder"/>.
    /// </summary>
    public static int GetSortingOrderOverrideForNewPopup() =>
        Popups
            .OfType<IParleySortingOrderable>()
            .Select(popup => popup.GetSortingOrder())
            .Where(order => order != ParleyPopupConstants.NoSortingOrder)
            .Select(order => order + 1)
            .DefaultIfEmpty(ParleyPopupConstants.NoSortingOrder)
            .Max();

    /// <summary>
    /// Puts the pop-up on top of the stack. One that is shown twice still closes once, so it stands there once.
    /// </summary>
    public static void Push(object popup)
    {
        ArgumentNullException.ThrowIfNull(popup);
        Slot.Current.Popups.Remove(popup);
        Slot.Current.Popups.Add(popup);
        Log(ParleyPopupsLogFlags.Push, $"Pushed {popup.GetType().Name}");
    }

    public static void Remove(object popup)
    {
        ArgumentNullException.ThrowIfNull(popup);
        Slot.Current.Popups.Remove(popup);
        Log(ParleyPopupsLogFlags.Remove, $"Removed {popup.GetType().Name}");
    }

    /// <summary>Whether the back button was pressed for this pop-up. One press closes one, even if that is gone at once.</summary>
    internal static bool TakesBackButton(object popup)
    {
        var slot = Slot.Current;
        if (!Keys.WasPressed(Key.Escape) || !IsTopmostPopup(popup) || slot.BackButtonFrame == Time.Frame)
            return false;
        slot.BackButtonFrame = Time.Frame;
        return true;
    }

    static void Log(ParleyPopupsLogFlags required, string change)
    {
        if (!LogFlags.HasFlag(required))
            return;
        var stack = string.Join('\n', Popups.Reverse().Select(popup => $"- {popup.GetType().Name}"));
        LogUtils.Log("#66CCFF", nameof(ParleyPopups), $"{change}.\nCurrent stack:\n{stack}");
    }

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public ParleyPopupsLogFlags LogFlags { get; set; }
        public List<object> Popups { get; } = [];
        public int BackButtonFrame { get; set; } = -1;
    }
}
