using System.Diagnostics.CodeAnalysis;

namespace DioramaEngine;

// Searches match by class or by interface, and see the transform as well as the behaviours.
public sealed partial class SceneObject
{
    /// <summary>The first active object with that name, or whose path ends so. A leading slash means from a root.</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        var fromRoot = nameOrPath.StartsWith('/');
        var steps = nameOrPath.TrimStart('/').Split('/', 2);
        return All(includeInactive: false)
            .Where(start => start.Name == steps[0] && (!fromRoot || start.Transform.Parent is null))
            .Select(start => steps.Length == 1 ? start : start.Transform.Find(steps[1])?.SceneObject)
            .FirstOrDefault(found => found is { ActiveInHierarchy: true });
    }

    public static SceneObject? FindWithTag(string tag) => All(includeInactive: false).FirstOrDefault(o => o.Tag == tag);

    public static List<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        var results = new List<T>();
        foreach (var found in All(includeInactive))
            found.AppendOwn(results);
        return results;
    }

    /// <summary>Every object of every scene, parents before their children.</summary>
    public static IEnumerable<SceneObject> All(bool includeInactive = false)
    {
        var roots = EngineHost.Current.Objects.Scenes.SelectMany(scene => scene.Roots);
        var open = new Stack<Transform>(roots.Reverse());
        while (open.TryPop(out var next))
        {
            if (!includeInactive && !next.SceneObject.ActiveInHierarchy)
                continue;
            yield return next.SceneObject;
            for (var i = next.ChildCount - 1; i >= 0; i--)
                open.Push(next.Children[i]);
        }
    }

    public T? Get<T>()
        where T : class
    {
        if (Transform is T transform)
            return transform;
        foreach (var behaviour in behaviours)
        {
            if (behaviour is T found)
                return found;
        }
        return null;
    }

    public T GetOrAdd<T>()
        where T : DioramaBehaviour, new() => Get<T>() ?? Add<T>();

    /// <summary>Clears <paramref name="results"/>, fills it and returns it.</summary>
    public List<T> GetAll<T>(List<T> results)
        where T : class
    {
        results.Clear();
        AppendOwn(results);
        return results;
    }

    /// <summary>The nearest one on this object or above it.</summary>
    public T? GetInParents<T>(bool includeInactive = true)
        where T : class
    {
        for (var at = Transform; at is not null; at = at.Parent)
        {
            if ((includeInactive || at.SceneObject.ActiveInHierarchy) && at.SceneObject.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first one on this object or below it. The object itself always counts, active or not.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in Transform.ChildList)
        {
            if (
                (includeInactive || child.SceneObject.ActiveSelf)
                && child.SceneObject.GetInChildren<T>(includeInactive) is { } found
            )
                return found;
        }
        return null;
    }

    /// <summary>Clears <paramref name="results"/>, fills it with all on this object and below it, and returns it.</summary>
    public List<T> GetInChildren<T>(List<T> results, bool includeInactive = false)
        where T : class
    {
        results.Clear();
        AppendSubtree(results, includeInactive);
        return results;
    }

    void AppendOwn<T>(List<T> results)
    {
        if (Transform is T transform)
            results.Add(transform);
        foreach (var behaviour in behaviours)
        {
            if (behaviour is T found)
                results.Add(found);
        }
    }

    void AppendSubtree<T>(List<T> results, bool includeInactive)
    {
        AppendOwn(results);
        foreach (var child in Transform.ChildList)
        {
            if (includeInactive || child.SceneObject.ActiveSelf)
                child.SceneObject.AppendSubtree(results, includeInactive);
        }
    }
}
