/*
 * Keeps the player's id and display name in the preferences and shows them as one line of text.
 * Setting either of them stores it and then raises its event, upon which each enabled view reads
 * both again. The events live in a service of the current engine host, so they are shared by all
 * views of that host.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Says who is playing.</summary>
public sealed class UserInfoUI : DioramaBehaviour
{
    const string Unknown = "Unknown";
    const string IdKey = "Wrenfield.Dunmarrow.UserId";
    const string NameKey = "Wrenfield.Dunmarrow.UserDisplayName";

    public StringViews userViews = new();

    public static event Action UserIdChangedEvent
    {
        add => Changes.UserId.Add(value);
        remove => Changes.UserId.Remove(value);
    }

    public static event Action UserDisplayNameChangedEvent
    {
        add => Changes.DisplayName.Add(value);
        remove => Changes.DisplayName.Remove(value);
    }

    public static string UserId
    {
        get => Preferences.GetString(IdKey, Unknown);
        set
        {
            // Stored before the event is raised, because the listeners read the property and would
            // otherwise show the old id.
            Preferences.SetString(IdKey, value);
            Changes.UserId.Invoke();
        }
    }

    public static string UserDisplayName
    {
        get => Preferences.GetString(NameKey, Unknown);
        set
        {
            Preferences.SetString(NameKey, value);
            Changes.DisplayName.Invoke();
        }
    }

    static UserChanges Changes => EngineHost.Current.Service<UserChanges>();

    /// <summary>
    /// The id is checked first, so a name without an id still gives "New User". An id of p7 without
    /// a name gives "User: (p7)".
    /// </summary>
    public void UpdateView() =>
        userViews.Value =
            IsMissing(UserId) ? "New User"
            : IsMissing(UserDisplayName) ? $"User: ({UserId})"
            : $"User: {UserDisplayName} ({UserId})";

    protected override void OnEnable()
    {
        // Catches up with changes made while the view was disabled, when it doesn't listen.
        UpdateView();
        UserIdChangedEvent += UpdateView;
        UserDisplayNameChangedEvent += UpdateView;
    }

    protected override void OnDisable()
    {
        userViews.Clear();
        UserIdChangedEvent -= UpdateView;
        UserDisplayNameChangedEvent -= UpdateView;
    }

    /// <summary>
    /// A text counts as missing if it is the default, in any case of letters, or contains a slash.
    /// </summary>
    static bool IsMissing(string text) =>
        text.Equals(Unknown, StringComparison.OrdinalIgnoreCase) || text.Contains('/');

    sealed class UserChanges
    {
        public SceneEvent UserId { get; } = new();
        public SceneEvent DisplayName { get; } = new();
    }
}
