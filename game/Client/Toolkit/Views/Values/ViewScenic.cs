namespace Wrenfield.Dunmarrow.Diorama;

public abstract class ViewScenic : DioramaBehaviour
{
    /// <summary>
    /// Returns the target that the scene file gave, or else the first other thing of that kind on this object.
    /// </summary>
    protected TTarget Found<TTarget>(TTarget? given)
        where TTarget : class =>
        TryFind(given) ?? throw new DioramaBehaviourException(this, $"It needs a {typeof(TTarget).Name}.");

    /// <summary>
    /// Returns the label of this view. It is also looked for further down, so that a view can sit on a button or a
    /// counter.
    /// </summary>
    protected Label FoundLabel(Label? given) => Found(Alive(given) ?? GetInChildren<Label>(includeInactive: true));

    protected TTarget? TryFind<TTarget>(TTarget? given)
        where TTarget : class
    {
        if (given is not (null or EngineObject { IsDestroyed: true }))
            return given;
        if (Transform is TTarget transform)
            return transform;

        var behaviours = SceneObject.Behaviours;
        for (var i = 0; i < behaviours.Count; i++)
        {
            if (behaviours[i] != this && behaviours[i] is TTarget found)
                return found;
        }
        return null;
    }
}
