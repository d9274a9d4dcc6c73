namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A behaviour of which each engine host has one, made at first use.</summary>
public abstract class DioramaSingleton<T> : DioramaBehaviour
    where T : DioramaSingleton<T>, new()
{
    /// <summary>
    /// The one instance, made at first use; null once the application is quitting and has destroyed it.
    /// </summary>
    public static T? Instance
    {
        get
        {
            var slot = EngineHost.Current.Service<Slot>();
            if (Alive(slot.Instance) is null && !EngineApplication.IsQuitting)
            {
                var owner = new SceneObject($"{typeof(T).Name} Singleton");
                owner.KeepAcrossScenes();
                slot.Instance = owner.Add<T>();
            }
            return Alive(slot.Instance);
        }
    }

    /// <summary>The instance if there is one. It is not made here.</summary>
    protected static T? Existing => EngineHost.CurrentOrNull?.Service<Slot>().Instance;

    sealed class Slot
    {
        public T? Instance { get; set; }
    }
}
