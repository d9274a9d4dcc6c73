namespace Parley;

public enum ParleyPopupViewAnimationStyle
{
    Slide,
    Scale,
}

/// <summary>What a view's animator tells the view at the end of its motions.</summary>
public interface IParleyPopupViewAnimatorProxy
{
    void OnShown();

    void OnHidden();
}

/// <summary>How pop-ups move in and out, by the name of each style.</summary>
public class ParleyPopupViewAnimationStyleSet : DataAsset
{
    [SceneField]
    List<StyleConfig?> _styleConfigs { get; } = [];

    public AnimatorController? GetAnimatorController(ParleyPopupViewAnimationStyle style) =>
        GetStyleConfig(style)?.AnimatorController;

    public string? GetAnimationParameter(ParleyPopupViewAnimationStyle style) =>
        GetStyleConfig(style)?.AnimationParameter;

    StyleConfig? GetStyleConfig(ParleyPopupViewAnimationStyle style)
    {
        if (_styleConfigs.Find(config => config?.Style == style) is { } found)
            return found;
        Log.Warning($"Style {style} not found.");
        return null;
    }

    [SceneData]
    public sealed class StyleConfig
    {
        public ParleyPopupViewAnimationStyle Style;
        public AnimatorController? AnimatorController;

        /// <summary>The controller's parameter that is on while the view shall be seen.</summary>
        public string AnimationParameter = "Show";
    }
}

/// <summary>Moves a view in and out with the animator on its object. Without one, both are done at once.</summary>
public class ParleyPopupViewAnimator : DioramaBehaviour
{
    /// <summary>The events by which a controller's clips tell that a view has come or gone.</summary>
    public const string ShownEvent = "Shown";

    /// <inheritdoc cref="ShownEvent"/>
    public const string HiddenEvent = "Hidden";

    public ParleyPopupViewAnimationStyleSet? StyleSet;
    public ParleyPopupViewAnimationStyle Motion;

    Animator? _animator;
    IParleyPopupViewAnimatorProxy? _popupViewAnimatorProxy;

    public virtual void Configure(IParleyPopupViewAnimatorProxy viewAnimatorProxy) =>
        _popupViewAnimatorProxy = viewAnimatorProxy;

    public virtual void Show()
    {
        if (IsAnimatorReady())
            _animator!.SetBool(GetAnimationParameterName(), true);
        else
            Anim_OnShown();
    }

    public virtual void Hide()
    {
        if (IsAnimatorReady())
            _animator!.SetBool(GetAnimationParameterName(), false);
        else
            Anim_OnHidden();
    }

    public virtual void Anim_OnShown() => _popupViewAnimatorProxy?.OnShown();

    public virtual void Anim_OnHidden() => _popupViewAnimatorProxy?.OnHidden();

    protected override void OnWake()
    {
        _animator = Get<Animator>();
        _animator?.Controller = StyleSet?.GetAnimatorController(Motion);
        _animator?.EventReached.Add(name =>
        {
            if (name == ShownEvent)
                Anim_OnShown();
            else if (name == HiddenEvent)
                Anim_OnHidden();
        });
    }

    protected virtual bool IsAnimatorReady() => _animator?.Controller is not null;

    protected virtual string GetAnimationParameterName() => StyleSet?.GetAnimationParameter(Motion) ?? "Show";
}
