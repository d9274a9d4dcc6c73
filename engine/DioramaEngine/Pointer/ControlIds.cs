using System.Numerics;

namespace DioramaEngine;

/// <summary>Finds active controls by their ids, and the pixel at which a finger would reach them.</summary>
public static class ControlIds
{
    /// <summary>In units of the interface: enough to press what a sign stands over.</summary>
    const float BesideASign = 36;

    static readonly float[] shares = [0.5f, 0.25f, 0.75f, 0.05f, 0.95f];

    /// <summary>
    /// The object with that control id; of several, the first that can be pressed. Failing that, the object with that
    /// name or path, whose steps may be joined by dots and may leave objects out.
    /// </summary>
    public static SceneObject? Find(string id)
    {
        var found = All().Where(control => control.ControlId == id).Select(control => control.SceneObject).ToList();
        return found.Find(target => PressPoint(target) is not null)
            ?? found.FirstOrDefault()
            ?? SceneObject.Find(id)
            ?? FindByLoosePath(id.Split('.', '/'));
    }

    /// <summary>Null if it is covered, locked or off the screen.</summary>
    public static Vector2? PressPoint(SceneObject target)
    {
        if (
            !target.ActiveInHierarchy
            || !EventSystem.Current.IsOn(target)
            || target.Get<Control>() is { IsInteractable: false }
        )
            return null;

        foreach (var point in Points(target).Where(Screen.SafeArea.Contains))
        {
            var hit = EventSystem.Current.Topmost(point);
            if (hit is { Target: var top } && top.Transform.IsChildOf(target.Transform) && !IsTakenBelow(top))
                return point;
            if (target.Transform is not RectTransform && hit?.IsInterface != true)
                return point;
        }
        return null;

        bool IsTakenBelow(SceneObject top) =>
            target.Get<IPointerClick>() is not null && EventSystem.FindHandler<IPointerClick>(top) != target;
    }

    /// <summary>The ids of all controls that can be pressed now.</summary>
    public static IEnumerable<string> Pressable() =>
        All()
            .Where(control => PressPoint(control.SceneObject) is not null)
            .Select(control => control.ControlId!)
            .Distinct();

    static IEnumerable<DioramaBehaviour> All() =>
        SceneObject.FindAll<DioramaBehaviour>().Where(behaviour => behaviour is { ControlId: not null, Enabled: true });

    static SceneObject? FindByLoosePath(string[] steps) =>
        SceneObject
            .All()
            .FirstOrDefault(candidate => candidate.Name == steps[^1] && Follows(candidate.Transform, steps));

    static bool Follows(Transform? at, string[] steps)
    {
        var left = steps.Length;
        for (; at is not null && left > 0; at = at.Parent)
            left -= at.Name == steps[left - 1] ? 1 : 0;
        return left == 0;
    }

    // The pixels at which a finger could press the object. An object that shows nothing itself is reached through the
    // middle of what is seen below it, so those pixels come last.
    static IEnumerable<Vector2> Points(SceneObject target)
    {
        if (target.Transform is not RectTransform own)
        {
            // A sign can stand over the middle of a thing of the world. A finger then meets the thing beside the sign.
            var aside = new Vector2(BesideASign * Screen.Scale, 0);
            return Camera.Main?.ToScreen(target.Transform.Position) is { } middle
                ? [middle, middle + aside, middle - aside]
                : [];
        }

        var area = own.ScreenRect();
        return shares
            .SelectMany(y => shares.Select(x => area.Min + new Vector2(x, y) * area.Size))
            .Concat(
                target.GetInChildren(new List<Graphic>()).Select(graphic => graphic.RectTransform.ScreenRect().Center)
            );
    }
}
