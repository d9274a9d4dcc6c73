namespace DioramaEngine;

/// <summary>A switch, a check box or a tab.</summary>
[ControlKind("toggle")]
public class Toggle : Control, IPointerClick
{
    bool isOn;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, tell: true);
    }

    /// <summary>The group to which the toggle belongs. Unless it is set, that is the nearest group above it.</summary>
    public ToggleGroup? Group
    {
        get => field ?? SceneObject?.GetInParents<ToggleGroup>();
        set;
    }

    public SceneEvent<bool> Changed { get; } = new();

    /// <summary>Raised after <see cref="Changed"/> when it has come on; for tabs.</summary>
    public SceneEvent Chosen { get; } = new();

    /// <summary>Objects that are active only while it is on, such as a tick or a tab's page.</summary>
    public List<SceneObject> WhenOn { get; } = [];
    public List<SceneObject> WhenOff { get; } = [];
    public Sprite? OnSprite { get; set; }

    /// <summary>Graphics that take <see cref="OnColor"/> and <see cref="OffColor"/>.</summary>
    public List<Graphic> Tinted { get; } = [];
    public Color OnColor { get; set; } = Color.White;
    public Color OffColor { get; set; } = Color.White;

    private protected override Sprite? StateSprite => (isOn ? OnSprite : null) ?? base.StateSprite;

    /// <summary>Raises no event, neither here nor in its group.</summary>
    public void SetSilently(bool on) => Set(on, tell: false);

    public virtual void OnPointerClick(PointerEventData pointer)
    {
        RefuseIfOff();
        if (IsInteractable && !(isOn && Group is { AllowNone: false }))
            IsOn = !isOn;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Group?.Join(this);
        Show();
    }

    // Before the toggle has woken it only takes the value: a file's "isOn" is no change to tell of.
    void Set(bool on, bool tell)
    {
        if (isOn == on)
            return;

        isOn = on;
        if (SceneObject is not { ActiveInHierarchy: true })
            return;
        if (on)
            Group?.SwitchOffAllBut(this, tell);
        Show();
        if (tell)
            Changed.Invoke(on);
        if (tell && on)
            Chosen.Invoke();
    }

    void Show()
    {
        WhenOn.ForEach(shown => shown.SetActive(isOn));
        WhenOff.ForEach(shown => shown.SetActive(!isOn));
        Tinted.ForEach(graphic => graphic.Color = isOn ? OnColor : OffColor);
    }
}

/// <summary>Keeps at most one of its toggles on.</summary>
public sealed class ToggleGroup : DioramaBehaviour
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether a click may switch off the one that is on.</summary>
    public bool AllowNone { get; set; }
    public Toggle? Active => toggles.Find(static toggle => toggle is { IsOn: true, IsDestroyed: false });

    public void SwitchAllOff(bool tell = true) => SwitchOffAllBut(null, tell);

    internal void Join(Toggle toggle)
    {
        toggles.RemoveAll(other => other == toggle || other.IsDestroyed || other.Group != this);
        toggles.Add(toggle);
        if (toggle.IsOn)
            SwitchOffAllBut(toggle, tell: false);
    }

    internal void SwitchOffAllBut(Toggle? chosen, bool tell)
    {
        foreach (
            var other in toggles.FindAll(toggle => toggle != chosen && !toggle.IsDestroyed && toggle.Group == this)
        )
        {
            if (tell)
                other.IsOn = false;
            else
                other.SetSilently(false);
        }
    }
}
