namespace Parley;

/// <summary>The pop-ups that are open, of every family, in the order in which they were shown.</summary>
public static class ParleyPopups
{
    public static IReadOnlyList<object> Popups => Slot.Current.Popups;

    /// <summary>A pop-up that is shown twice still closes once, so it stands on the stack once.</summary>
    public static void Push(object popup)
    {
        ArgumentNullException.ThrowIfNull(popup);
        if (!Slot.Current.Popups.Contains(popup))
            Slot.Current.Popups.Add(popup);
    }

    public static void Remove(object popup)
    {
        ArgumentNullException.ThrowIfNull(popup);
        Slot.Current.Popups.Remove(popup);
    }

    public static bool IsTopmostPopup(object popup) => Popups is [.., var last] && last == popup;

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public List<object> Popups { get; } = [];
    }
}
