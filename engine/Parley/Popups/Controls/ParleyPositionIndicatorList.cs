/*
 * Shows a position in a row of dots by giving a pooled list one bool per dot, true for the current
 * one. Configure sets the number of dots, which later calls of SetCurrentPosition reuse.
 */
namespace Parley;

/// <summary>One dot of the row that tells which page is seen.</summary>
public class ParleyPositionIndicator : ParleyUIListItem<bool>
{
    [SceneField]
    List<SceneObject> _currentPositionObjects { get; } = [];

    [SceneField]
    List<SceneObject> _notCurrentPositionObjects { get; } = [];

    public override void Configure(int index, bool data)
    {
        SceneObjectUtils.SetSceneObjectsActive(_currentPositionObjects, data);
        SceneObjectUtils.SetSceneObjectsActive(_notCurrentPositionObjects, !data);
    }

    public override void Release() { }
}

public class ParleyPositionIndicatorList : ParleyPooledUIList<ParleyPositionIndicator, bool>
{
    int _count;

    public virtual void Configure(int currentPosition, int count)
    {
        _count = count;
        SetCurrentPosition(currentPosition);
    }

    /// <summary>
    /// Position 1 of 4 gives false, true, false, false. A position outside the range lights no dot.
    /// </summary>
    public virtual void SetCurrentPosition(int currentPosition) =>
        Configure([.. Enumerable.Range(0, _count).Select(position => position == currentPosition)]);
}
