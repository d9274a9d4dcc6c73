namespace Wrenfield.Dunmarrow;

public interface IGenericScrollSnap : IScrollSnap
{
    void SetCount(int count);
}

/// <summary>Elements of one size, known only by their index. Its position is the start of the viewport.</summary>
public sealed class GenericScrollSnap
    : ScrollSnapModel<IScrollSnapPositionBehaviour>,
        IConfigurableBehaviourScrollSnap,
        IGenericScrollSnap
{
    int count;
    int centralIndex;

    public GenericScrollSnap(ISpringBehaviour<float> spring, float elementSize, float padding)
        : base(spring) => (ElementSize, Padding) = (elementSize, padding);

    public GenericScrollSnap(IScrollSnapPositionBehaviour scrollBehaviour, ISpringBehaviour<float> spring)
        : base(spring) => ScrollBehaviour = scrollBehaviour;

    public event Action<float>? PaddingChanged;
    public event Action<int, int>? ElementRangeChanged;

    public override int Count => count;
    public override int CentralIndex => centralIndex;
    public int FirstIndex => 0;
    public int LastIndex => count - 1;
    public float ElementSize { get; }

    public float GetPositionForIndex(float index) => (ElementSize + Padding) * index;

    /// <summary>
    /// Keeps an index within the list. The model itself takes any index. In an empty list this is -1 for all but
    /// negative ones.
    /// </summary>
    public float ClampIndex(float index) => index < 0 ? 0 : Math.Min(index, LastIndex);

    public void SetCount(int count)
    {
        this.count = count;
        NotifyRangeChanged();
        ElementRangeChanged?.Invoke(0, count);
        ScrollBehaviour.RangeChanged(0, count);
    }

    public override void Reset()
    {
        SetCount(0);
        base.Reset();
    }

    protected override void OnPaddingChanged() => PaddingChanged?.Invoke(Padding);

    protected override void UpdateElementPositions() =>
        ContentSize = count == 0 ? 0 : GetPositionForIndex(count) - Padding;

    protected override bool UpdateCentral()
    {
        var before = centralIndex;
        centralIndex = Math.Clamp((int)((Position + Padding) / (ElementSize + Padding)), 0, Math.Max(0, LastIndex));
        return centralIndex != before;
    }
}
