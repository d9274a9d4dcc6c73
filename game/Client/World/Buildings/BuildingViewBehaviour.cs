/*
 * Translates what happens to one building entity into view values that the scene can react to.
 * InitializeListener registers for the entity's own states and for a few reports that belong to no
 * single entity, and the callbacks then write the values; CleanUp empties them again. Some
 * callbacks depend on one another through private fields: selection and day are combined through
 * hasDay, the release of an effect is held by isReleasedUntilTriggerChanges, and raid losses are
 * counted from lastRaidResources. Taps go the other way, as input entities.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A building, a decoration, a trap, or the ghost of one that is being placed.</summary>
public class BuildingViewBehaviour
    : BuiltViewBehaviour,
        IHeldInteractableUI,
        IButton,
        IDayContextStateListener,
        IBuildingPrototypeStateListener,
        IDeadStateListener,
        IDamageTargetListener,
        IStorageBuildingStateListener,
        IEffectTriggeredByTargetListener,
        IEffectReadyStateListener,
        IEffectTriggerActiveStateListener,
        IEffectTriggerReadyStateListener,
        ITriggerableAmountStateListener,
        ITriggerableInfiniteAmountStateListener,
        IFinishInstantBuildingCommandGroupEventListener,
        IConfirmInstantBuildingUpgradeCommandGroupEventListener,
        IRealTimeHarvestReadyStateListener,
        IInRangeOfConsumableEffectStateListener,
        IHiddenStateListener,
        IVillageNeedsRepairContextStateListener,
        IAvailableRaidResourcesStateListener
{
    /// <summary>
    /// The order in which FloatLoot hands out its icons, and also the list of types it counts. A
    /// type that is missing here is neither summed nor shown.
    /// </summary>
    static readonly ResourceType[] lootOrder =
    [
        ResourceType.Ammo,
        ResourceType.Food,
        ResourceType.Metal,
        ResourceType.Stone,
        ResourceType.Wire,
        ResourceType.Wood,
        ResourceType.WeaponParts,
    ];

    public InteractableUIHolder interactableUIHolder = new() { interactableUIId = "SimpleBuilding" };
    public bool useMaskOnFocus { get; set; }
    public float maskScale { get; set; } = 1;

    /// <summary>Unless its file says otherwise, the building's name: much else can lie around a hand on its roof.</summary>
    public string handText
    {
        // A text that has been set wins. Otherwise the translated type name is put into the
        // general hand text, and while BuildingTypeViews is empty too, the result is the empty
        // string.
        get =>
            field is "" && BuildingTypeViews.Value is { Length: > 0 } name
                ? Localization.Format("Hand_Building", Localization.Translate(name))
                : field;
        set;
    } = "";
    public string dragHandText { get; set; } = "";
    public BoolViews isGridLockedViews = new();
    public BoolViews IsSelectedViews = new();

    /// <summary>Whether the building was selected before the last change.</summary>
    public BoolViews IsDeselectedViews = new();
    public BoolViews IsDaySelectedViews = new();
    public BoolViews rotateCommandViews = new();
    public BoolViews isDeadViews = new();
    public BoolViews damageViews = new();
    public BoolViews isStorageBuildingViews = new();
    public BoolViews effectTriggerdViews = new();
    public BoolViews effectActiveViews = new();
    public BoolViews effectTriggerReadyViews = new();
    public BoolViews effectReleasedViews = new();
    public IntViews triggerableAmountViews = new();
    public BoolViews triggerableInfiniteAmountViews = new();
    public BoolViews instantBuildingFinishViews = new();
    public BoolViews initialEffectTriggerEnableViews = new();
    public BoolViews realTimeHarvestableReadyViews = new();
    public BoolViews InConsumableRangeViews = new();
    public BoolViews villageNeedsRepair = new();
    public BoolViews isHidden = new();
    public bool isEffectTrigger;
    public bool disableAnimatorOnAwake = true;

    /// <summary>
    /// The last value given to IsDayChanged, kept so that a later selection can be combined with
    /// it.
    /// </summary>
    bool hasDay;
    /// <summary>
    /// True while effectReleasedViews was raised by EffectTriggeredByRemoved rather than by
    /// IsEffectReadyChanged. The next report about the trigger's activity takes that release back.
    /// </summary>
    bool isReleasedUntilTriggerChanges;
    /// <summary>
    /// The stock at the last report, from which the next loss is counted. Null means that there is
    /// no earlier report, so the raid's starting stock is used instead.
    /// </summary>
    ResourceConfig? lastRaidResources;

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;

    /// <summary>
    /// Where a hand touches the building, in the world. What stands before it hides its foot, and on the middle of a bush
    /// the hand would hide the bush.
    /// </summary>
    [SceneIgnore]
    public System.Numerics.Vector3 UpperRight =>
        Transform.Position
        + new System.Numerics.Vector3(GetInChildren<BuildingPicture>()?.body.Sprite?.Bounds.Max * 0.4f ?? default, 0);

    /// <summary>
    /// A view that is merely switched off counts as destroyed for the hand.
    /// </summary>
    bool IInteractableUI.IsDestroyed => IsDestroyed || !IsActiveAndEnabled;

    InteractableUIType IInteractableUI.GetInteractableUIType() => InteractableUIType.Button;

    /// <summary>Does the same as a tap on the building in the world.</summary>
    public void Click(PointerEventData eventData)
    {
        // The tap is aimed at this entity by its id. Nothing is selected here; IsSelectedChanged
        // has to report that back.
        var tap = DioramaContexts.SharedInstance.Input.CreateEntity();
        tap.IsTap = tap.IsDestroy = true;
        tap.AddTargetCoreEntity(RawValue);
    }

    /// <summary>
    /// Switches the animator off. The animation that follows a deselection calls this at its end.
    /// </summary>
    public void DeactivateAnimatorOnDeSelect() => Get<Animator>()?.Enabled = false;

    public override void IsSelectedChanged(bool newValue)
    {
        // Switches the animator on but not off: the animation that follows a deselection still
        // needs it, and ends by calling DeactivateAnimatorOnDeSelect.
        if (newValue)
            Get<Animator>()?.Enabled = true;
        // Must come before the next line, which overwrites the old selection. Going from selected
        // to not selected gives IsDeselectedViews true and IsSelectedViews false; selecting again
        // turns both round.
        IsDeselectedViews.Value = IsSelectedViews.Value;
        IsSelectedViews.Value = newValue;
        IsDaySelectedViews.Value = hasDay && newValue;
    }

    /// <summary>
    /// The assignment in the brackets stores the day even when nothing is selected, so that
    /// IsSelectedChanged can use it later.
    /// </summary>
    public void IsDayChanged(bool newValue) => IsDaySelectedViews.Value = (hasDay = newValue) & IsSelectedViews.Value;

    public override void IsGridLockedChanged(bool newValue) => isGridLockedViews.Value = newValue;

    public override void RotateBuildingCommandAdded(CommandEntityId entityId) => rotateCommandViews.Value = true;

    public override void RotateBuildingCommandRemoved(CommandEntityId entityId) => rotateCommandViews.Value = false;

    public override void BuildingTemplateRemoved() => BuildingTypeViews.Value = "";

    /// <summary>
    /// Shares BuildingTypeViews with the template callbacks, so whichever of them is called last
    /// decides the name, and a removal of either kind empties it.
    /// </summary>
    public void BuildingPrototypeChanged(TemplateId newBuildingTemplateId) =>
        BuildingTypeViews.Value = newBuildingTemplateId.value;

    public void BuildingPrototypeRemoved() => BuildingTypeViews.Value = "";

    public void IsDeadChanged(bool newValue) => isDeadViews.Value = newValue;

    public void DamageAdded(CoreEntityId entityId, DamageComponent component) => damageViews.Value = true;

    public void DamageRemoved(CoreEntityId entityId, DamageComponent component) => damageViews.Value = false;

    public void IsStorageBuildingChanged(bool newValue) => isStorageBuildingViews.Value = newValue;

    public void EffectTriggeredByAdded(CoreEntityId entityId, EffectTriggeredByComponent component)
    {
        effectTriggerdViews.Value = true;
        // Readiness is followed on the entity that came with this call, and the registration is
        // taken back in EffectTriggeredByRemoved.
        listener?.ReplaceEffectReadyStateListener(entityId, this);
    }

    public void EffectTriggeredByRemoved(CoreEntityId entityId, EffectTriggeredByComponent component)
    {
        effectTriggerdViews.Value = false;
        listener?.TryRemoveEffectReadyStateListener();
        // From here on no readiness is reported, so with the trigger already inactive the release
        // is raised by hand. If the trigger is still active, or the entity is gone,
        // effectReleasedViews keeps its last value.
        if (Entity is { IsEffectTriggerActive: false })
            effectReleasedViews.Value = isReleasedUntilTriggerChanges = true;
    }

    public void IsEffectReadyChanged(bool newValue) => effectReleasedViews.Value = newValue;

    public void IsEffectTriggerActiveChanged(bool newValue)
    {
        effectActiveViews.Value = newValue;
        // Either value of the trigger ends a release that was raised by hand. Without the check, a
        // release reported by IsEffectReadyChanged would be wiped as well.
        if (isReleasedUntilTriggerChanges)
            effectReleasedViews.Value = isReleasedUntilTriggerChanges = false;
    }

    public void IsEffectTriggerReadyChanged(bool newValue)
    {
        // A building that is still a prototype, or an entity that is gone, leaves the value as it
        // was instead of setting it to false.
        if (Entity is { HasBuildingPrototype: false })
            effectTriggerReadyViews.Value = newValue;
    }

    public void TriggerableAmountChanged(int newValue) => triggerableAmountViews.Value = newValue;

    /// <summary>
    /// The last amount stays until another one is reported or CleanUp runs.
    /// </summary>
    public void TriggerableAmountRemoved() { }

    public void IsTriggerableInfiniteAmountChanged(bool newValue) => triggerableInfiniteAmountViews.Value = newValue;

    /// <summary>
    /// The listener is not bound to an entity, so commands for other buildings arrive here too and
    /// are told apart by id. The |= keeps an earlier match: after a command for this building, one
    /// for another leaves the value true.
    /// </summary>
    public void FinishInstantBuildingCommandAdded(
        CommandEntityId entityId,
        FinishInstantBuildingCommandComponent component
    ) => instantBuildingFinishViews.Value |= component.EntityId == RawValue;

    public void FinishInstantBuildingCommandRemoved(
        CommandEntityId entityId,
        FinishInstantBuildingCommandComponent component
    ) { }

    public void ConfirmInstantBuildingUpgradeCommandAdded(
        CommandEntityId entityId,
        ConfirmInstantBuildingUpgradeCommandComponent component
    ) => ShowInstantUpgrade(component.BuildingId, true);

    public void ConfirmInstantBuildingUpgradeCommandRemoved(
        CommandEntityId entityId,
        ConfirmInstantBuildingUpgradeCommandComponent component
    ) => ShowInstantUpgrade(component.BuildingId, false);

    public void IsRealTimeHarvestReadyChanged(bool newValue) => realTimeHarvestableReadyViews.Value = newValue;

    public void IsInRangeOfConsumableEffectChanged(bool newValue) => InConsumableRangeViews.Value = newValue;

    public void IsVillageNeedsRepairChanged(bool newValue) => villageNeedsRepair.Value = newValue;

    public void IsHiddenChanged(bool newValue) => isHidden.Value = newValue;

    public void AvailableRaidResourcesChanged(ResourceConfig newValue)
    {
        // Outside a raid the stock is just remembered. In a raid the loss is the earlier stock
        // minus the new one: with no earlier report, a start of 10 wood and a new value of 7 give
        // a loss of 3. A gain comes out negative.
        if (Core.HasRaid && Entity is { HasAvailableStartRaidResources: true } building)
            FloatLoot((lastRaidResources ?? building.AvailableStartRaidResources.Value) - newValue);
        // Stored even when nothing was shown, so that a change is not counted again with the next
        // report.
        lastRaidResources = newValue;
    }

    public void AvailableRaidResourcesRemoved() => lastRaidResources = null;

    protected override void OnWake()
    {
        base.OnWake();
        // The animator then rests until IsSelectedChanged switches it on.
        if (disableAnimatorOnAwake)
            DeactivateAnimatorOnDeSelect();
    }

    /// <summary>
    /// Calls with the identifier follow this entity; those without it bring day, village repair and
    /// the two instant-building commands, whose handlers must check for themselves whether they are
    /// meant. IEffectReadyStateListener is left out because EffectTriggeredByAdded registers it. A
    /// new state needs its line here and its clearing in CleanUp.
    /// </summary>
    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        interactableUIHolder.Initialize(this);
        listener.ReplaceDayContextStateListener(this);
        listener.ReplaceBuildingPrototypeStateListener(identifier, this);
        listener.ReplaceDeadStateListener(identifier, this);
        listener.ReplaceDamageTargetListener(identifier, this);
        listener.ReplaceStorageBuildingStateListener(identifier, this);
        listener.ReplaceEffectTriggeredByTargetListener(identifier, this);
        listener.ReplaceEffectTriggerActiveStateListener(identifier, this);
        listener.ReplaceEffectTriggerReadyStateListener(identifier, this);
        listener.ReplaceTriggerableAmountStateListener(identifier, this);
        listener.ReplaceTriggerableInfiniteAmountStateListener(identifier, this);
        listener.ReplaceFinishInstantBuildingCommandGroupEventListener(this);
        listener.ReplaceConfirmInstantBuildingUpgradeCommandGroupEventListener(this);
        listener.ReplaceRealTimeHarvestReadyStateListener(identifier, this);
        listener.ReplaceInRangeOfConsumableEffectStateListener(identifier, this);
        listener.ReplaceHiddenStateListener(identifier, this);
        listener.ReplaceVillageNeedsRepairContextStateListener(this);
        listener.ReplaceAvailableRaidResourcesStateListener(identifier, this);
        // CleanUp clears this value, so it has to be copied from the setting at each
        // initialization.
        initialEffectTriggerEnableViews.Value = isEffectTrigger;
    }

    /// <summary>
    /// Removes what one entity left behind, the private fields included. A leftover hasDay would
    /// make the next selection look like one by day, and a leftover stock would have the next raid
    /// loss counted from the wrong amount.
    /// </summary>
    protected override void CleanUp()
    {
        base.CleanUp();
        interactableUIHolder.Destroy();
        ClearShown();
        (hasDay, isReleasedUntilTriggerChanges, lastRaidResources) = (false, false, null);
        FanOuts.Clear(isGridLockedViews, IsSelectedViews, IsDeselectedViews, IsDaySelectedViews, rotateCommandViews);
        triggerableAmountViews.Clear();
        FanOuts.Clear(isDeadViews, damageViews, isStorageBuildingViews, instantBuildingFinishViews, isHidden);
        FanOuts.Clear(effectTriggerdViews, effectActiveViews, effectTriggerReadyViews, effectReleasedViews);
        FanOuts.Clear(triggerableInfiniteAmountViews, initialEffectTriggerEnableViews);
        FanOuts.Clear(realTimeHarvestableReadyViews, InConsumableRangeViews, villageNeedsRepair);
    }

    /// <summary>
    /// Compares the id in the template, not the entity id that FinishInstantBuildingCommandAdded
    /// uses. The pattern makes sure that there is a template before it is read; a view that does
    /// not match keeps its value.
    /// </summary>
    void ShowInstantUpgrade(BuildingId buildingId, bool isShown)
    {
        if (
            Entity is { IsBuilding: true, HasBuildingTemplate: true } own
            && own.BuildingTemplate.BuildingId == buildingId
        )
            instantBuildingFinishViews.Value = isShown;
    }

    /// <summary>Shows an icon for each unit that is lost. What is gained counts against the losses.</summary>
    void FloatLoot(ResourceConfig loss)
    {
        // The net loss caps the number of icons. With 1 metal gained, 2 stone and 3 wood lost,
        // left is 4: metal is skipped, stone gets 2 icons and wood the remaining 2. A net loss of
        // zero or less shows nothing.
        var left = lootOrder.Sum(type => loss[type]);
        foreach (var type in lootOrder)
        {
            for (var count = loss[type]; count > 0 && left > 0; count--, left--)
                DioramaContexts.SharedInstance.UI.CreateEntity().AddFloatingRaidResource(type, position.Convert());
        }
    }
}
