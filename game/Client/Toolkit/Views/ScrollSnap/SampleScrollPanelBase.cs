namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows how a list of elements is put together. <c>Templates/Samples/Lists.xml</c> has both kinds.</summary>
public abstract class SampleScrollPanelBase : DioramaBehaviour, IUpdatable
{
    protected const float SmoothTime = 0.2f;
    protected const float SpringThreshold = 50;
    protected const float SpringEndThreshold = 5;

    public Template Mould = null!;
    public int count = 10;

    /// <summary>Where elements come and go. Below 0 they come at the end, and go at the start.</summary>
    public int index = -1;

    readonly FloatSpringBehaviour spring = new();
    VisibleOnlyScrollSnapElementViewFactory<IScrollSnapElementInternal> factory = null!;
    ListScrollSnap<IScrollSnapElementInternal> model = null!;

    /// <summary>The view of the scroll rect; by default of the one around this panel.</summary>
    public ScrollRectScrollSnapViewBase<IScrollSnapElementInternal> View
    {
        get => field ??= ScrollRectScrollSnapViewBase<IScrollSnapElementInternal>.Around(SceneObject);
        set;
    }

    public void AddElement()
    {
        for (var i = 0; i < count; i++)
            model.Insert(index < 0 ? model.Count : index, new ScrollSnapElement());
    }

    public void RemoveComponent() => model.RemoveAt(Math.Max(0, index));

    void IUpdatable.DoUpdate()
    {
        model.DoUpdate();
        factory.DoUpdate();
    }

    protected abstract SampleFactoryBase CreateFactory();

    protected abstract void InstallBehaviour(
        ListScrollSnap<IScrollSnapElementInternal> list,
        FloatSpringBehaviour spring
    );

    protected override void OnEnable()
    {
        UpdateManager.AddSafeUpdateListener(this);
        View.Init(factory = new(CreateFactory(), View, spring));
        InstallBehaviour(model = new(spring, []), spring);
        View.ScrollSnap = model;
    }

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);

    /// <summary>Makes an object of some colour for each element, without a pool.</summary>
    public abstract class SampleFactoryBase(Transform parent, Template mould)
        : IScrollSnapElementViewFactory<IScrollSnapElementInternal>
    {
        public abstract float EstimatedSize { get; }

        public IScrollSnapElementViewInternal<IScrollSnapElementInternal> CreateFor(IScrollSnapElementInternal element)
        {
            var root = mould.Instantiate(parent);
            root.Get<Image>()?.Color = new(
                Random.Shared.NextSingle(),
                Random.Shared.NextSingle(),
                Random.Shared.NextSingle()
            );
            Dress(root);
            var view = ScrollSnapElementDioramaViewBase.On(root, parent);
            view.Element = element;
            return view;
        }

        public void Remove(IScrollSnapElementViewInternal<IScrollSnapElementInternal> view) =>
            Destroy(((ScrollSnapElementDioramaViewBase)view).SceneObject);

        protected virtual void Dress(SceneObject root) { }
    }
}
