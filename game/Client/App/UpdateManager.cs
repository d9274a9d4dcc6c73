namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The main behaviour's event of each frame.</summary>
public interface IOnUpdate
{
    event Action OnUpdate;
}

public interface IUpdatable
{
    void DoUpdate();
}

/// <summary>Calls its updatables once a frame, after the main behaviour. One that throws is logged; the others still run.</summary>
public sealed class UpdateManager : DioramaSingleton<UpdateManager>
{
    readonly List<IUpdatable> updateListeners = [];
    int next;
    int end;

    public static void AddSafeUpdateListener(IUpdatable updatable)
    {
        if (Instance is { } manager)
            manager.AddUpdateListener(updatable);
        else
            Log.Exception(
                new ArgumentException(
                    $"{updatable.GetType().Name} tries to add itself to the updateListener but the singleton is null!"
                )
            );
    }

    public static void RemoveSafeUpdateListener(IUpdatable updatable) => Existing?.RemoveUpdateListener(updatable);

    /// <summary>Adds an updatable. If that happens during a pass, its first turn comes in the next.</summary>
    public void AddUpdateListener(IUpdatable updatable) => updateListeners.Add(updatable);

    public void RemoveUpdateListener(IUpdatable updatable)
    {
        var index = updateListeners.IndexOf(updatable);
        if (index < 0)
            return;

        updateListeners.RemoveAt(index);
        if (index < next)
            next--;
        if (index < end)
            end--;
    }

    protected override void OnUpdate()
    {
        for ((next, end) = (0, updateListeners.Count); next < end; )
        {
            var updatable = updateListeners[next++];
            try
            {
                updatable.DoUpdate();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, updatable.ToString());
            }
        }
    }
}
