/*
 * Keeps two views up to date for one resource of the village: the stored amount and the most it
 * can store. The constructor argument picks the resource, and both handlers use it to index the
 * income they receive. Subclasses fix the resource and expose the two views under their own names.
 * One that overrides Initialize or the amount's handler has to call the base version, or the
 * figures stop coming.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows how much of one resource the village has, and how much it can store.</summary>
public abstract class VillageResourceUIBehaviour(ResourceType resource)
    : UIListenerBaseBehaviour,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IMaxVillageStorageIncomeUniqueAnyStateListener
{
    /// <summary>
    /// Created once and never replaced, so the properties of the subclasses can hand out this same
    /// object and see each write.
    /// </summary>
    protected FloatViews Amount { get; } = new();
    protected FloatViews Max { get; } = new();

    public virtual void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        Amount.Value = newValue.resource[resource];

    /// <summary>
    /// Leaves the last amount standing. A subclass that wants it emptied overrides this.
    /// </summary>
    public virtual void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) { }

    public void MaxVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        Max.Value = newValue.resource[resource];

    public void MaxVillageStorageIncomeRemoved(CoreEntityId entityId) { }

    protected override void BeforeInitialize() => Views.Clear(Amount, Max);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener.AddMaxVillageStorageIncomeUniqueAnyStateListener(this);
    }
}

/// <summary>
/// Needs no handlers of its own, as the base class does the work once the resource is fixed.
/// </summary>
public sealed class VillageWoodUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Wood)
{
    [SceneField]
    public FloatViews woodViews => Amount;

    [SceneField]
    public FloatViews maxWoodViews => Max;
}

public sealed class VillageStoneUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Stone)
{
    [SceneField]
    public FloatViews stoneViews => Amount;

    [SceneField]
    public FloatViews maxStoneViews => Max;
}

/// <summary>
/// Like its siblings, differs only in the resource and in the names under which the views are
/// exposed.
/// </summary>
public sealed class VillageWireUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Wire)
{
    [SceneField]
    public FloatViews wireViews => Amount;

    [SceneField]
    public FloatViews maxWireViews => Max;
}

public sealed class VillageMetalUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Metal)
{
    [SceneField]
    public FloatViews metalViews => Amount;

    [SceneField]
    public FloatViews maxMetalViews => Max;
}
