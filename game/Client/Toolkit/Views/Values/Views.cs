using System.Collections.Concurrent;
using System.Reflection;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a behaviour holds and must empty when it is done with what it showed.</summary>
public interface IClearable
{
    void Clear();
}

[SceneData]
public abstract class Views : IClearable
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fieldsOfOwners = [];

    /// <summary>
    /// Clears all fan-outs and action buttons among the owner's fields. A clean-up that listed them by hand would miss
    /// the next one, which then shows a stranger's value when its object is used again.
    /// </summary>
    public static void ClearAllOf(DioramaBehaviour owner)
    {
        foreach (var field in fieldsOfOwners.GetOrAdd(owner.GetType(), ClearableFields))
            ((IClearable?)field.GetValue(owner))?.Clear();
    }

    public static void Clear(params ReadOnlySpan<Views> all)
    {
        foreach (var views in all)
            views.Clear();
    }

    public abstract void Clear();

    public abstract bool HasMissingViews();

    // Reflection shows the private fields of a base class only on that class itself, so each base is asked.
    static FieldInfo[] ClearableFields(Type owner)
    {
        List<FieldInfo> fields = [];
        for (var type = owner; type != typeof(DioramaBehaviour); type = type.BaseType!)
            fields.AddRange(
                type.GetFields(
                        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                    )
                    .Where(field => field.FieldType.IsAssignableTo(typeof(IClearable)))
            );
        return [.. fields];
    }
}

/// <summary>Hands one value to all views that the scene file lists or binds.</summary>
public abstract class FanOut<TView, TValue> : Views
    where TView : View<TValue>
{
    TValue cachedValue = default!;

    public List<TView> Views { get; set; } = [];

    /// <summary>
    /// The value that all views show. While they are being told of a new one, this is still the value before.
    /// </summary>
    [SceneIgnore]
    public TValue Value
    {
        get => cachedValue;
        set
        {
            foreach (var view in Views)
            {
                if (EngineObject.Alive(view) is null)
                    Log.Exception(new MissingViewException(this));
                else
                    view.RawValue = value;
            }
            cachedValue = value;
        }
    }

    /// <summary>
    /// Clears all views. One that is missing is passed over; only a fan-out of objects reports it.
    /// </summary>
    public override void Clear()
    {
        foreach (var view in Views)
        {
            if (EngineObject.Alive(view) is not null)
                view.Clear();
            else if (!typeof(TValue).IsValueType)
                Log.Exception(new MissingViewException(this));
        }
        cachedValue = default!;
    }

    public override bool HasMissingViews() => Views.Exists(static view => EngineObject.Alive(view) is null);
}

public sealed class MissingViewException : Exception
{
    public MissingViewException(object views, EngineObject? context = null, string fieldName = "Unknown")
        : base(Describe(views, context, fieldName)) { }

    public MissingViewException(object views, string message, Exception? innerException = null)
        : base($"{Describe(views, null, "")} Message: {message}", innerException) { }

    static string Describe(object views, EngineObject? context, string fieldName) =>
        $"View is missing on: {context} ({views} {fieldName})";
}
