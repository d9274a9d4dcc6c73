namespace Wrenfield.Dunmarrow.Diorama;

public interface IView
{
    void Clear();
    void UpdateValue();
}

/// <summary>A view for code that learns the type of a value only at run time.</summary>
public interface IValueView : IView
{
    Type ValueType { get; }

    /// <exception cref="InvalidCastException">The value is not of the view's type.</exception>
    void SetT(object? target);
}

/// <summary>Holds one value and shows it whenever it changes.</summary>
public abstract class View<T> : ViewScenic, IValueView
{
    public bool resetValueOnDestroy;
    public bool updateOnEqualValue;

    [SceneField]
    protected T _Value = default!;

    /// <summary>Further views, which get every value that this view has shown.</summary>
    [SceneField]
    ObjectViews? OtherViews { get; set; }

    IProgressResult? progress;
    bool hasRendered;
    string? shownLanguage;

    [SceneIgnore]
    public abstract T RawValue { get; set; }

    Type IValueView.ValueType => typeof(T);

    protected virtual bool UpdateOnEqualValue => updateOnEqualValue;

    /// <summary>
    /// Whether it shows the value it starts with. An assignment of that value counts as no change, so without this a
    /// scene file would have to repeat what 0 or false looks like.
    /// </summary>
    protected virtual bool ShowsPreset => false;

    /// <summary>Whether it shows its value anew when the language changes.</summary>
    protected virtual bool FollowsLanguage => false;

    public virtual void Clear() => RawValue = default!;

    public void SetT(object? target) => RawValue = (T)target!;

    /// <summary>Shows the present value, changed or not.</summary>
    public void UpdateValue()
    {
        ReleaseProgress();
        hasRendered = true;
        var started = OnValueChanged();

        // Showing the value may have set it again, and the work that this started is held already.
        if (started is not null && started != progress)
        {
            ReleaseProgress();
            progress = started;
            started.Retain(this);
        }
        OtherViews?.Value = RawValue;
    }

    /// <summary>Does the same as <see cref="UpdateValue"/>, for an event in a scene file to call.</summary>
    public void UpdateValueViaInspector() => UpdateValue();

    /// <summary>Shows its own value anew; the other views are not told.</summary>
    public void OnLanguageChanged(string languageCode)
    {
        shownLanguage = languageCode;
        OnValueChanged();
    }

    /// <summary>
    /// Shows the value. Returns the work that was started for that, which the view holds until the next one.
    /// </summary>
    protected virtual IProgressResult? OnValueChanged()
    {
        Show();
        return null;
    }

    /// <summary>Shows the value, in views that are done at once.</summary>
    protected virtual void Show() { }

    protected virtual string GetValueString() => RawValue?.ToString() ?? "null";

    protected override void OnWake()
    {
        if (ShowsPreset && !hasRendered)
            UpdateValue();
    }

    protected override void OnEnable()
    {
        if (!FollowsLanguage)
            return;

        Localization.Changed += FollowLanguage;
        if (shownLanguage != Localization.Current)
            FollowLanguage();
    }

    protected override void OnDisable()
    {
        if (shownLanguage is not null)
            Localization.Changed -= FollowLanguage;
    }

    protected override void OnDestroy()
    {
        if (resetValueOnDestroy)
            RawValue = default!;
        ReleaseProgress();
    }

    void FollowLanguage() => OnLanguageChanged(Localization.Current);

    void ReleaseProgress()
    {
        var held = progress;
        progress = null;
        held?.Release(this);
    }
}

public abstract class ValueTypeView<T> : View<T>
    where T : struct, IEquatable<T>
{
    public override T RawValue
    {
        get => _Value;
        set
        {
            if (!UpdateOnEqualValue && _Value.Equals(value))
                return;
            _Value = value;
            UpdateValue();
        }
    }
}

/// <summary>
/// A view whose value is an object. Null never counts as equal to the value before, so clearing always shows.
/// </summary>
public abstract class ReferenceTypeView<T> : View<T?>
    where T : class
{
    public override T? RawValue
    {
        get => _Value;
        set
        {
            if (!UpdateOnEqualValue && _Value is not null && _Value.Equals(value))
                return;
            _Value = value;
            UpdateValue();
        }
    }
}

public abstract class ObjectView : ReferenceTypeView<object>
{
    public object? Value => RawValue;
}
