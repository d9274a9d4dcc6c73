/*
 * Holds actions that a state machine runs while it is in a state; each calls Finish once it has
 * nothing left to do. Results go into the machine's variables through Store, under names given in
 * the action's settings. BlockLoadingProcess and UnblockLoadingProcess meet only in the count and
 * progress entity of LoadingBlocks. Loads go through LoadingAction: OnEnter starts one, OnUpdate
 * polls it, and End lets go of it before sending an event and finishing. Subclasses supply only
 * how a load starts and what becomes of its result.
 */
using System.Numerics;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Reads the action's state, machine and owner while the message is built, so the action must
/// already belong to a state when this is made.
/// </summary>
public sealed class StateGraphStateActionException(StateAction action, string? message = null, Exception? inner = null)
    : Exception(
        SceneFaults.Describe(
            $"Action of type '{action.GetType()}' on state '{action.State.Name}' of FSM '{action.Machine.GraphName}' on SceneObject '{action.Owner.Name}'",
            action.Owner,
            message
        ),
        inner
    );

/// <summary>Keeps the loading screen up until each block has had its <see cref="UnblockLoadingProcess"/>.</summary>
public sealed class BlockLoadingProcess : StateAction
{
    public override void OnEnter()
    {
        var (blocks, ui) = (LoadingBlocks.Current, DioramaContexts.SharedInstance.UI);
        // Counts even when a screen is already up, so each block needs its own unblock. The count
        // may be negative: after an early unblock has left -1, this block brings it to 0 and shows
        // nothing.
        if (++blocks.Count > 0 && blocks.Progress is null)
        {
            var progress = ui.CreateEntity();
            progress.AddLoadingProgress(0);
            blocks.ProgressId = progress.id;
            if (Singletons.IsForDevelopers)
                progress.AddLoadingProgressInfo("", Machine.GraphName, Owner.Path, progress.id.value);
        }
        Finish();
    }
}

public sealed class UnblockLoadingProcess : StateAction
{
    public override void OnEnter()
    {
        var blocks = LoadingBlocks.Current;
        // With two blocks the first unblock leaves 1 and the screen stays; the second reaches 0
        // and ends it.
        if (--blocks.Count <= 0 && blocks.Progress is { } progress)
        {
            progress.ReplaceLoadingProgress(1);
            progress.IsLoadingProgressDone = true;
            // Forgets the finished entity, so that the next block makes a new one instead of
            // finding this one.
            blocks.ProgressId = UIEntityId.Empty;
        }
        Finish();
    }
}

/// <summary>
/// Shared through the engine host, so blocks and unblocks from different machines add up in one
/// count.
/// </summary>
sealed class LoadingBlocks
{
    public static LoadingBlocks Current => EngineHost.Current.Service<LoadingBlocks>();

    public int Count { get; set; }
    public UIEntityId ProgressId { get; set; }
    /// <summary>
    /// Looked up by id at each read rather than held, so an entity that is gone reads as null and
    /// the next block can make another.
    /// </summary>
    public UIEntity? Progress => DioramaContexts.SharedInstance.UI.TryGetEntityWithId(ProgressId);
}

/// <summary>An action whose settings name the variables of the machine that take its results.</summary>
public abstract class StoringAction : StateAction
{
    protected void Store(string? variable, object? value)
    {
        // A setting without a name means that the graph doesn't want this result.
        if (variable is not null)
            Machine.Variables.Set(variable, value);
    }
}

/// <summary>Finds the collider under the pointer.</summary>
public sealed class CustomMousePick : StoringAction
{
    /// <summary>
    /// The place on the screen at which to pick. Nothing is picked while it lies outside the camera's area.
    /// </summary>
    public Vector2 screenPosition;

    /// <summary>The camera to look through; without a name, the main one.</summary>
    public string? camera;

    /// <summary>How far from the camera, along z, a collider may be.</summary>
    public float rayDistance = 100;
    public List<int> layerMask = [];
    public bool invertMask;
    public bool everyFrame;
    public string? storeDidPickObject;
    public string? storeSceneObject;
    public string? storePoint;
    public string? storeNormal;
    public string? storeDistance;

    /// <summary>Whether the picked place is marked.</summary>
    public bool debugLine;
    public Color debugColor = Color.Red;

    public override void OnEnter()
    {
        // Picks once before finishing, so the variables are filled by then. With everyFrame the
        // action never finishes by itself and picks again at each update.
        OnUpdate();
        if (!everyFrame)
            Finish();
    }

    public override void OnUpdate()
    {
        // Without an active camera the variables keep what an earlier pick stored.
        if ((camera is null ? Camera.Main : FindObject(camera).Get<Camera>()) is not { IsActiveAndEnabled: true } eye)
            return;

        // Each layer sets one bit, so layers 0 and 3 give 1 | 8 = 9. An empty list means all
        // layers either way: ~0 is used as it is, while with invertMask the 0 is turned into ~0 at
        // the query.
        var mask =
            layerMask.Count == 0 ? (invertMask ? 0 : ~0) : layerMask.Aggregate(0, (all, layer) => all | 1 << layer);
        var point = eye.ToWorld(Touches.Pointer);
        Collider? hit = null;
        if (eye.PixelRect.Contains(screenPosition))
        {
            hit = Physics.OverlapPoint(point.AsVector2(), invertMask ? ~mask : mask);
            // The overlap test is flat and ignores depth, so the distance is checked afterwards.
            // With the camera at z -10 and the default of 100, a collider at z 95 is 105 away and
            // is dropped.
            if (hit is not null && DistanceTo(hit) > rayDistance)
                hit = null;
            if (debugLine)
                DebugDraw.Line(eye.Transform.Position.AsVector2(), point.AsVector2(), debugColor);
            Store(storeDidPickObject, hit is not null);
        }
        // Written without a hit too, so that nothing of an earlier pick stays: no object, zero
        // vectors and an infinite distance.
        Store(storeSceneObject, hit?.SceneObject);
        Store(storePoint, hit is null ? Vector3.Zero : point);
        // A flat overlap yields no surface normal, so a hit gets a fixed one along negative z.
        Store(storeNormal, hit is null ? Vector3.Zero : -Vector3.UnitZ);
        Store(storeDistance, hit is null ? float.PositiveInfinity : DistanceTo(hit));

        float DistanceTo(Collider collider) => Math.Abs(collider.Transform.Position.Z - eye.Transform.Position.Z);
    }
}

/// <summary>An action that waits for a load and then sends one of two events.</summary>
public abstract class LoadingAction<TResult> : StoringAction
    where TResult : class, IAsyncResult
{
    public string assetPath = "";
    public string? doneEvent;
    public string? failureEvent;

    /// <summary>
    /// Null while no load is running, which makes OnUpdate and OnExit do nothing.
    /// </summary>
    TResult? loading;

    public override void OnEnter()
    {
        loading = Start();
        // Held in this action's name until OnExit releases it under the same name.
        loading?.Retain(this);
        if (loading is null)
            End(failureEvent);
        // Polls at once, so a load that is already done ends the action without waiting for the
        // next update.
        OnUpdate();
    }

    public override void OnUpdate()
    {
        if (loading is not { } result)
            return;

        // Reported before the check for the end, so that the final progress is stored as well.
        Report(result);
        if (result.IsDone)
            End(Complete(result) ? doneEvent : failureEvent);
    }

    public override void OnExit()
    {
        // Runs from End and also when the state is left in the middle of a load. Clearing the
        // field keeps a second call from releasing twice.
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
        // Must come before the event: that could lead back into this state and start a new load,
        // which a later OnExit would drop.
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
    /// The variable's present value, which shows what kind of thing it takes; null if it is
    /// unnamed, missing or still empty.
    /// </summary>
    object? Target => storeAsset is null ? null : Machine.Variables.Find(storeAsset)?.Value;

    /// <summary>Says what is wrong with the action's settings; empty if nothing is.</summary>
    public string ErrorCheck() =>
        Target is null or SceneObject or string or Material or Texture or Sprite or SoundClip
            ? ""
            : "Only SceneObject, Texture, Sprites, AudioClip and Material are supported";

    protected override IObjectProgressResult? Start()
    {
        // Only a leading prefix with this exact case is cut: "Assets/ui/shop" becomes "ui/shop".
        // The load goes on with the short path, though the error is logged.
        var path = assetPath.StartsWith(NeedlessPrefix, StringComparison.Ordinal)
            ? assetPath[NeedlessPrefix.Length..]
            : assetPath;
        if (path != assetPath)
            Log.Error($"Path given as {assetPath}, should be {path} in FSM on SceneObject {Owner.Name}");

        // Resets what an earlier run of this action may have left as true.
        Store(isDone, false);
        try
        {
            // An instance can only go into a variable that is empty or already holds a
            // SceneObject. With anything else nothing is loaded.
            if (Target is null or SceneObject)
                return Singletons.AssetLoaderService.GetAssetAsync(path);
            ReportUnsupported(Target);
        }
        catch (Exception failure)
        {
            Log.Warning(failure.Message);
        }
        // Reached after an unsupported variable and after an exception alike; the null then makes
        // OnEnter send the failure event.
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
            // Thrown past End, so neither the done nor the failure event is sent from here.
            throw new StateGraphStateActionException(this, "State hat inner exception: ", failure);
        }
    }

    bool TryStoreAsset(IObjectProgressResult result)
    {
        if (result.Result is not { Asset: { } asset } handle)
            return false;
        // Start lets a missing name through, since Target is then null as well, so it is only
        // caught here.
        if (storeAsset is null)
            throw new StateGraphStateActionException(this, "Store Asset is null.");
        if (asset is not Template template)
        {
            ReportUnsupported(asset);
            return false;
        }

        var instance = template.Instantiate(parent is null ? null : FindObject(parent).Transform);
        if (!DontRequireAsset)
        {
            var counter = Singletons.AssetArc ?? throw new StateGraphStateActionException(this, "AssetArc is null!");
            // Ties the handle to the instance while the action still holds the load, which End
            // releases only afterwards.
            counter.RequireObject(instance, handle, this);
        }
        Machine.Variables.Set(storeAsset, instance);
        return true;
    }

    /// <summary>
    /// Logs the exception without throwing it, so callers go on to their ordinary failure path.
    /// </summary>
    void ReportUnsupported(object value) =>
        Log.Exception(
            new StateGraphStateActionException(
                this,
                $"[LoadAssetAsync] AssetType not supported. Type was {value.GetType().Name}"
            )
        );
}

public sealed class LoadMenu : LoadingAction<IProgressResult<SceneObject>>
{
    public string? cameraEvent;
    public string? menuParent;
    public string? goGlobalName;
    public string? gui;
    public string? uiSpaceParent;
    public bool activateWaitingScreen;
    public bool destroyCollectible;

    // A graph may set these, to no effect: the menu's own settings decide when it becomes active.
    public bool activateParent,
        aaLoadAsync,
        activateHudDayResources,
        createMoreObjects;
    public bool deactivateHudDay,
        deactivateSurvivorPanel,
        multiTouchEnable,
        setGuiString;

    protected override IProgressResult<SceneObject> Start()
    {
        Log.Info($"Start LoadMenuFSM for target asset: {assetPath}");
        var config = new MenuConfig
        {
            assetPath = assetPath,
            activateWaitingScreen = activateWaitingScreen,
            cameraEvent = cameraEvent,
            menuParent = menuParent,
            goGlobalName = goGlobalName,
            uiSpaceParentObject = uiSpaceParent is null ? null : FindObject(uiSpaceParent),
            destroyCollectible = destroyCollectible,
            gui = gui,
        };
        // Always returns a result, so a failed menu shows up as its exception in Complete, not as
        // a null start.
        return Singletons.Executor.Run(new LoadMenuJob().Init(config, Singletons.Executor));
    }

    protected override bool Complete(IProgressResult<SceneObject> result)
    {
        var errors = result.Exception is null ? "" : $" with errors: {result.Exception}";
        Log.Info($"End LoadMenuFSM for target asset: {assetPath}{errors}");
        return result.Exception is null;
    }
}

public sealed class ActivateChildren : StateAction
{
    public string? target;
    public bool activate = true;

    /// <summary>
    /// How deep below the object the action reaches: 0 for its children alone, less for all that lies below.
    /// </summary>
    public int recursiveDepth;
    public bool resetOnExit;

    SceneObject? parent;

    public override void OnEnter()
    {
        // Keeps the object found here, so that OnExit switches the same one back without searching
        // again.
        Switch((parent = FindObject(target)).Transform, activate, recursiveDepth);
        Finish();
    }

    public override void OnExit()
    {
        // Gives every child reached the opposite of activate, whatever it was before the state was
        // entered.
        if (resetOnExit && parent is { IsDestroyed: false })
            Switch(parent.Transform, !activate, recursiveDepth);
    }

    static void Switch(Transform parent, bool active, int depthLeft)
    {
        // Walks over a copy, since switching a child can run code that changes the list of
        // children.
        foreach (var child in parent.Children.ToArray())
        {
            child.SceneObject.SetActive(active);
            // A depth of 1 reaches children and grandchildren. From -1 the count runs on to -2 and
            // -3 without meeting 0, so only the end of the tree stops it.
            if (depthLeft != 0)
                Switch(child, active, depthLeft - 1);
        }
    }
}
