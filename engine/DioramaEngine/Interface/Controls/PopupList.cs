namespace DioramaEngine;

/// <summary>Shows one of several options; a click opens the list of all of them over the rest of its canvas.</summary>
[ControlKind("list")]
public class PopupList : Control, IPointerClick
{
    int value;
    SceneObject? open;

    /// <summary>Texts or text keys. After changing them, call <see cref="Refresh"/>.</summary>
    public List<string> Options { get; } = [];

    /// <summary>The number of the chosen option.</summary>
    public int Value
    {
        get => value;
        set
        {
            var isNew = this.value != value;
            SetSilently(value);
            if (isNew && IsActiveAndEnabled)
                Changed.Invoke(value);
        }
    }

    public SceneEvent<int> Changed { get; } = new();
    public Label? Caption { get; set; }

    /// <summary>A button that covers the canvas, whose first child holds a scroll rect for the items.</summary>
    public Template? ListTemplate { get; set; }

    /// <summary>The template of one option: a toggle with a label.</summary>
    public Template? ItemTemplate { get; set; }

    public void SetSilently(int newValue)
    {
        value = newValue;
        Refresh();
    }

    public void Refresh() => Caption?.Term = Options.ElementAtOrDefault(value) ?? "";

    public virtual void OnPointerClick(PointerEventData pointer)
    {
        RefuseIfOff();
        if (IsInteractable && open is null && NearestCanvas is { } canvas && ListTemplate is not null)
            Open(ListTemplate.Instantiate<Button>(canvas.Root.Transform));
    }

    public void Close()
    {
        open?.SetActive(false);
        Destroy(open);
        open = null;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    void Open(Button cover)
    {
        open = cover.SceneObject;
        cover.Clicked.Add(Close);
        var content = cover.GetInChildren<ScrollRect>()?.Content;
        for (var i = 0; i < Options.Count && ItemTemplate is not null; i++)
        {
            var (item, number) = (ItemTemplate.Instantiate<Toggle>(content), i);
            item.ControlId = $"{ControlId}.{number}";
            item.GetInChildren<Label>()?.Term = Options[i];
            item.SetSilently(number == value);
            item.Changed.Add(_ =>
            {
                Close();
                Value = number;
            });
        }

        // Below the control, or above it where there is no room.
        var list = (RectTransform)cover.Transform.Children[0];
        var own = RectTransform.ScreenRect();
        var (low, high) = (cover.RectTransform.ScreenToLocal(own.Min), cover.RectTransform.ScreenToLocal(own.Max));
        (list.Width, list.Pivot) = (high.X - low.X, default);
        var below = low.Y - list.Rect.Height;
        list.LocalPosition = new(low.X, below >= cover.RectTransform.Rect.YMin ? below : high.Y, 0);
    }
}
