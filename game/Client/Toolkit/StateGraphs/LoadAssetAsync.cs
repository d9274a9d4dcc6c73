/*
 * Runs asynchronous loads as state actions. LoadingAction starts the load on entry, reports on it
 * at each update and, when it is done, lets the subclass take the result before it sends the done
 * or failure event. LoadAssetAsync builds on this to instantiate a loaded template and store the
 * instance in a machine variable. Errors in the action are described together with its state,
 * graph and scene object.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class StateGraphStateActionException(StateAction action, string? message = null, Exception? inner = null)
    : Exception(
        SceneFaults.Describe(
            $"Action of type '{action.GetType()}' on state '{action.State.Name}' of FSM '{action.Machine.GraphName}' on SceneObject '{action.Owner.Name}'",
            action.Owner,
            message
        ),
        inner
    );

/// <summary>An action that waits for a load and then sends one of two events.</summary>
public abstract class LoadingAction<TResult> : StoringAction
    where TResult : class, IAsyncResult
{
    public string assetPath = "";
    public string? doneEvent;
    public string? failureEvent;

    /// <summary>
    /// Held only while a load is under way; null tells OnUpdate that there is nothing left to do.
    /// </summary>
    TResult? loading;

    public override void OnEnter()
    {
        loading = Start();
        // The action retains the load under its own name, and OnExit releases it with the same
        // key.
        loading?.Retain(this);
        if (loading is null)
            End(failureEvent);
        // A load that is already done completes here, without waiting for the next update. After a
        // failed start this does nothing.
        OnUpdate();
    }

    public override void OnUpdate()
    {
        if (loading is not { } result)
            return;

        Report(result);
        // Complete runs while the load is still retained; only End lets go of it.
        if (result.IsDone)
            End(Complete(result) ? doneEvent : failureEvent);
    }

    /// <summary>
    /// May run twice, once from End and once when the state is left. Clearing the field makes the
    /// second call do nothing, so the load is released only once.
    /// </summary>
    public override void OnExit()
    {
        loading?.Release(this);
        loading = null;
    }

    /// <summary>Starts the load; null if it can't be started.</summary>
    protected abstract TResult? Start();

    protected virtual void Report(TResult result) { }

    /// <summary>Takes the result of the load; false if that has failed.</summary>
    protected abstract bool Complete(TResult result);

    void End(string? next)
    {
        // Letting go comes before sending, so that whatever the event sets off finds no finished
        // load here to be completed again.
        OnExit();
        if (next is not null)
            Machine.Send(next);
        Finish();
    }
}

/// <summary>Makes an instance of a template and puts it into a variable of the machine.</summary>
public sealed class LoadAssetAsync : LoadingAction<IObjectProgressResult>
{
    const string NeedlessPrefix = "Assets/";

    public AssetPath.Location assetLocation;
    public string? storeAsset;
    public string? success;
    public string? isDone;
    public string? progress;
    public string? parent;

    /// <summary>Whether the instance leaves its bundle free to be unloaded.</summary>
    public bool DontRequireAsset;

    /// <summary>
    /// Null if no variable is named, if the machine has none of that name, or if it holds nothing
    /// yet. Start accepts all three.
    /// </summary>
    object? Target => storeAsset is null ? null : Machine.Variables.Find(storeAsset)?.Value;

    /// <summary>Says what is wrong with the action's settings; empty if nothing is.</summary>
    public string ErrorCheck() =>
        Target is null or SceneObject or string or Material or Texture or Sprite or SoundClip
            ? ""
            : "Only SceneObject, Texture, Sprites, AudioClip and Material are supported";

    protected override IObjectProgressResult? Start()
    {
        // A leading prefix is cut off and logged as an error, but the load goes on:
        // "Assets/Menus/Shop" is loaded as "Menus/Shop".
        var path = assetPath.StartsWith(NeedlessPrefix, StringComparison.Ordinal)
            ? assetPath[NeedlessPrefix.Length..]
            : assetPath;
        if (path != assetPath)
            Log.Error($"Path given as {assetPath}, should be {path} in FSM on SceneObject {Owner.Name}");

        // Resets what an earlier run may have left in the variable.
        Store(isDone, false);
        try
        {
            // The variable's present value decides: empty or a SceneObject lets the load start,
            // another type is reported.
            if (Target is null or SceneObject)
                return Singletons.AssetLoaderService.GetAssetAsync(path);
            ReportUnsupported(Target);
        }
        catch (Exception failure)
        {
            Log.Warning(failure.Message);
        }
        // Reached both for an unsupported variable and for a load that threw on starting. The null
        // makes OnEnter send the failure event.
        Store(success, false);
        return null;
    }

    protected override void Report(IObjectProgressResult result)
    {
        Store(isDone, result.IsDone);
        Store(progress, result.Progress);
    }

    protected override bool Complete(IObjectProgressResult result)
    {
        try
        {
            var isStored = TryStoreAsset(result);
            Store(success, isStored);
            return isStored;
        }
        catch (Exception failure)
        {
            // Without this, the action would be tried, and fail, in every frame.
            OnExit();
            throw new StateGraphStateActionException(this, "State hat inner exception: ", failure);
        }
    }

    bool TryStoreAsset(IObjectProgressResult result)
    {
        // A finished load without a result or an asset counts as failed and leads to the failure
        // event.
        if (result.Result is not { Asset: { } asset } handle)
            return false;
        if (storeAsset is null)
            throw new StateGraphStateActionException(this, "Store Asset is null.");
        if (asset is not Template template)
        {
            ReportUnsupported(asset);
            return false;
        }

        // Without a parent name the instance is made with no parent transform.
        var instance = template.Instantiate(parent is null ? null : FindObject(parent).Transform);
        // The instance is tied to the handle while this action still retains the load, since End
        // gives up that hold right afterwards.
        if (!DontRequireAsset)
        {
            var counter = Singletons.AssetArc ?? throw new StateGraphStateActionException(this, "AssetArc is null!");
            counter.RequireObject(instance, handle, this);
        }
        Machine.Variables.Set(storeAsset, instance);
        return true;
    }

    void ReportUnsupported(object value) =>
        Log.Exception(
            new StateGraphStateActionException(
                this,
                $"[LoadAssetAsync] AssetType not supported. Type was {value.GetType().Name}"
            )
        );
}
