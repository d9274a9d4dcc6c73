/*
 * Checks when and in which order listeners hear about changes to entities. A test registers
 * recording listeners through a handle, changes entities, and compares the noted calls as one line
 * of text. Some kinds are told inside the change, while others wait for listeners.Execute, which
 * stands for a frame. AssertHeard empties the notes each time, so each check covers what came
 * since the last. The class also acts as the handler that hears of listeners being added and
 * removed.
 */
using System.Reflection;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Wrenfield.Dunmarrow.Diorama.Listeners;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ListenerTests : IListenerEventHandler<CoreEntityId>
{
    readonly ClientServices services = new();
    readonly List<string> heard = [];
    readonly ClientListenerFeature listeners;
    readonly ListenerHandle handle;
    readonly CoreContext core;

    /// <summary>
    /// Initialize must come before the tests change entities, so that the systems are in place to
    /// see those changes.
    /// </summary>
    public ListenerTests()
    {
        core = services.CoreContext;
        handle = new(services.ListenerProvider);
        listeners = ClientListenerFactory.Create(services);
        listeners.Initialize();
    }

    [Fact]
    public void TheFamiliesRunInTheirFixedOrder()
    {
        var lists = listeners
            .Descendants()
            .OfType<Feature>()
            .Where(feature => feature.GetType().IsDefined(typeof(ListenerOrderAttribute)))
            .ToList();

        Assert.Equal(12, lists.Count);
        // The expected order is the attribute's third constructor argument, read from metadata: a
        // text of names separated by whitespace. Each name must occur in the full name of the
        // child at the same position.
        foreach (var feature in lists)
        {
            var names = (
                (string)
                    feature
                        .GetType()
                        .GetCustomAttributesData()
                        .Single(data => data.AttributeType == typeof(ListenerOrderAttribute))
                        .ConstructorArguments[2]
                        .Value!
            ).Split(default(char[]), StringSplitOptions.RemoveEmptyEntries);
            Assert.All(names.Zip(feature.Children), pair =>
                Assert.Contains($".Listener.{pair.First}", pair.Second.GetType().FullName)
            );
        }
    }

    [Fact]
    public void AStateListenerHearsThePresentAtOnceAndThenTheLastValueOfEachFrame()
    {
        var (wall, other) = (core.CreateEntity(), core.CreateEntity());
        wall.AddHealth(10);
        // Runs the first health value through a frame, so what is heard next comes from
        // registering and not from that change.
        listeners.Execute();

        handle.AddHealthStateListener(wall.id, Ear<IHealthStateListener>());
        handle.AddDeadStateListener(wall.id, Ear<IDeadStateListener>());
        // The present health is told on registering, but a wall that is not dead has nothing to
        // tell its other listener.
        AssertHeard("HealthChanged(10)");

        wall.ReplaceHealth(7);
        wall.ReplaceHealth(0);
        wall.IsDead = true;
        other.AddHealth(5);
        // State changes wait for the frame. Then only the last value 0 is told, not 7, and the
        // other entity's health is not heard at all.
        AssertHeard("");
        // The order is that of the listener systems, not of the changes: the death came last but
        // is told first.
        AssertHeardInFrame("IsDeadChanged(True) HealthChanged(0)");

        wall.Destroy();
        AssertHeardInFrame("IsDeadChanged(False) HealthRemoved()");
    }

    [Fact]
    public void ListenersWithoutAnIdHearEventsThenStatesThenAnyStates()
    {
        core.SetDate(3);
        listeners.Execute();
        handle.AddEveningAnyStateListener(Ear<IEveningAnyStateListener>());
        handle.AddDateContextStateListener(Ear<IDateContextStateListener>());
        handle.AddBuildingEventListener(Ear<IBuildingEventListener>());
        AssertHeard("DateChanged(3)");

        // Changed in the order evening, date, buildings, yet told in the order event, state, any
        // state. The two buildings arrive in a single call.
        core.CreateEvening();
        core.RemoveDate();
        core.CreateEntity().IsBuilding = true;
        core.CreateEntity().IsBuilding = true;

        AssertHeardInFrame("BuildingAddedOrRemoved([#4 #5]) DateRemoved() IsEveningChanged(#3 True)");
    }

    [Fact]
    public void AUniqueComponentThatMovedAwayAndBackIsStillThere()
    {
        var ui = services.UIContext;
        var (first, second) = (ui.CreateEntity(), ui.CreateEntity());
        handle.AddUnitShopCategoryUniqueStateListener(Ear<IUnitShopCategoryUniqueStateListener>());

        // Three moves within one frame. The value b is skipped, and the removal is told before the
        // change, so the listener is left with c on the first entity, which is #2.
        ui.SetUnitShopCategory(first, "a");
        ui.ReplaceUnitShopCategory(second, "b");
        ui.ReplaceUnitShopCategory(first, "c");

        AssertHeardInFrame("UnitShopCategoryRemoved() UnitShopCategoryChanged(#2 c)");
    }

    [Fact]
    public void ATargetListenerHearsInsideTheChangeWhoPointsAtItsEntity()
    {
        var (survivor, other, weapon) = (core.CreateEntity(), core.CreateEntity(), core.CreateEntity());
        weapon.AddEquippedBy(survivor.id);

        // Registered on the survivor, the entity pointed at; the call names the weapon #4, which
        // does the pointing. The link already exists and is told at once.
        handle.AddEquippedByTargetListener(survivor.id, Ear<IEquippedByTargetListener>());
        AssertHeard("EquippedByAdded(#4 component)");
        weapon.ReplaceEquippedBy(other.id);
        // Checked without a frame. For the listener, pointing at somebody else is a removal.
        AssertHeard("EquippedByRemoved(#4 component)");
        Assert.False(services.ListenerProvider.TryGetListenerGroup(other.id, typeof(IEquippedByTargetListener), out _));

        // After TearDown neither a change nor a new registration tells anything.
        listeners.TearDown();
        weapon.ReplaceEquippedBy(survivor.id);
        handle.ReplaceEquippedByTargetListener(survivor.id, Ear<IEquippedByTargetListener>());
        AssertHeard("");
    }

    [Fact]
    public void GroupEventsAreHeardInsideTheChange()
    {
        var (shooter, other) = (core.CreateEntity(), core.CreateEntity());
        shooter.IsPromotionPurchased = true;
        handle.AddPromotionPurchasedGroupEventListener(Ear<IPromotionPurchasedGroupEventListener>());
        handle.AddDelayedShotFiredSingleGroupEventListener(
            shooter.id,
            Ear<IDelayedShotFiredSingleGroupEventListener>()
        );
        AssertHeard("PromotionPurchasedAdded(#2)");

        // The shot listener is bound to the shooter, so this one stays unheard.
        other.AddDelayedShotFired(0, 1, default, default);
        shooter.AddDelayedShotFired(0, 1, default, default);
        // A replacement is heard as a removal followed by an addition, which explains the three
        // shot calls.
        shooter.ReplaceDelayedShotFired(0, 2, default, default);
        shooter.IsPromotionPurchased = false;

        AssertHeard(
            "DelayedShotFiredAdded(component) DelayedShotFiredRemoved(component) DelayedShotFiredAdded(component) PromotionPurchasedRemoved(#2)"
        );
    }

    [Fact]
    public void OnlyDamagedEntitiesShowAHealthBar()
    {
        handle.Add(Ear<IHealthBarWithNotFullHealthAddedOrRemovedEventListener>());
        // The entities get the ids #2 to #5. Health 5 of 5 and 0 of 0 equal their maximum and
        // count as full, so only #3 and #5 are reported.
        foreach (var (health, max) in new[] { (5, 5), (4, 5), (0, 0), (0, 5) })
        {
            var entity = core.CreateEntity();
            entity.AddComponent(CoreComponentsLookup.HealthBar, new HealthBarComponent());
            entity.AddHealth(health);
            entity.AddMaxHealth(max);
        }

        AssertHeardInFrame("HealthBarWithNotFullHealthAddedOrRemoved([#3 #5])");
    }

    [Fact]
    public void APlayerHearsOfUnperishedVillagesOnly()
    {
        var meta = services.MetaContext;
        var (player, living, perished) = (meta.CreateEntity(), meta.CreateEntity(), meta.CreateEntity());
        // Perished before it gets an owner and before anyone listens, so this village must never
        // be told.
        perished.AddComponent(MetaComponentsLookup.VillagePerished, new VillagePerishedComponent());
        perished.AddVillageOwnedByPlayer(player.id);
        living.AddVillageOwnedByPlayer(player.id);

        handle.Add(player.id, Ear<IUnperishedVillageOwnedByPlayerTargetListener>());
        // The living village #3 was told as added on registering; perishing now takes it away
        // although its owner stays the same.
        living.AddComponent(MetaComponentsLookup.VillagePerished, new VillagePerishedComponent());

        AssertHeard("UnperishedVillageOwnedByPlayerAdded(#3) UnperishedVillageOwnedByPlayerRemoved(#3)");
    }

    [Fact]
    public void APassCallsThoseWhoListenedWhenItBegan()
    {
        var (second, third) = (
            new ListenerHandle(services.ListenerProvider),
            new ListenerHandle(services.ListenerProvider)
        );
        handle.AddBuildingEventListener(
            Ear<IBuildingEventListener>(() =>
            {
                // Both happen in the middle of the pass. The second listener is still called
                // although its handle is gone, and the third, which joined too late, is not.
                second.Dispose();
                third.ReplaceBuildingEventListener(Ear<IBuildingEventListener>(() => heard.Add("third")));
            })
        );
        second.AddBuildingEventListener(Ear<IBuildingEventListener>(() => heard.Add("second")));
        core.CreateEntity().IsBuilding = true;

        AssertHeardInFrame("BuildingAddedOrRemoved([#2]) BuildingAddedOrRemoved([#2]) second");
    }

    [Fact]
    public void AListenerMayStopListeningWhileItIsToldThePresent()
    {
        var wall = core.CreateEntity();
        wall.AddHealth(10);

        // The listener drops all registrations of its handle from inside its first call. The frame
        // afterwards must not reach it again.
        handle.AddHealthStateListener(wall.id, Ear<IHealthStateListener>(handle.ClearListeners));
        AssertHeard("HealthChanged(10)");

        AssertHeardInFrame("");
    }

    [Fact]
    public void AHandleHoldsOneListenerOfEachInterfaceUntilItIsReturned()
    {
        services.ListenerProvider.AddListenerEventHandler(this);
        using var pool = new ListenerHandlePool(services.ListenerProvider, 2);
        var (held, ear) = (pool.TryGet(), Ear<IHealthStateListener>());

        held.AddHealthStateListener(new(7), ear);
        // One handle takes an interface once, even for another entity. The refused attempt leaves
        // no trace, as no +8 is noted before the replacement.
        Assert.Throws<ListenerHandleAlreadyContainsListenerTypeException>(() =>
            held.AddHealthStateListener(new(8), ear)
        );
        Assert.Throws<ListenerHandleDoesNotContainListenerTypeException>(held.RemoveBuildingEventListener);
        // Removing a state listener that is not there does nothing, whereas the event listener
        // above throws.
        held.RemoveDeadStateListener();
        held.ReplaceHealthStateListener(new(8), ear);
        // Takes the other handle of the two, so a handle stored twice would come out twice below.
        pool.TryGet();
        pool.Return(held);
        // Returning a handle drops its listeners, hence the -8. A second return changes nothing:
        // -8 is noted once and the pool hands out two different handles.
        pool.Return(held);

        AssertHeard("+7 -7 +8 -8");
        Assert.NotSame(pool.TryGet(), pool.TryGet());
    }

    void IListenerEventHandler<CoreEntityId>.OnListenerAdded(IListenerBase listener, CoreEntityId entityId) =>
        heard.Add($"+{entityId.value}");

    void IListenerEventHandler<CoreEntityId>.OnListenerRemoved(IListenerBase listener, CoreEntityId entityId) =>
        heard.Add($"-{entityId.value}");

    /// <summary>
    /// For kinds that wait for the frame. Use AssertHeard alone where the call must come inside the
    /// change.
    /// </summary>
    void AssertHeardInFrame(string expected)
    {
        listeners.Execute();
        AssertHeard(expected);
    }

    void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', heard));
        // Reached only if the comparison holds, so a failed one leaves the notes as they were.
        heard.Clear();
    }

    /// <summary>A listener of any interface that notes its calls.</summary>
    T Ear<T>(Action? then = null)
    {
        var ear = DispatchProxy.Create<T, Recorder>();
        ((Recorder)(object)ear!).OnCall = call =>
        {
            // Noted before the follow-up runs, so whatever that adds stands after the call that
            // caused it.
            heard.Add(call);
            then?.Invoke();
        };
        return ear;
    }

    /// <summary>
    /// DispatchProxy derives a class from this one at run time, so it must stay unsealed and keep a
    /// constructor without parameters.
    /// </summary>
    public class Recorder : DispatchProxy
    {
        public Action<string>? OnCall { get; set; }

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            OnCall?.Invoke($"{targetMethod!.Name}({string.Join(' ', args!.Select(Text))})");
            // Enough for interface methods without a result.
            return null;
        }

        /// <summary>
        /// Shortens arguments for the expected texts: a component becomes a fixed word, core ids
        /// are listed in brackets, and anything else keeps what follows its last space, so a text
        /// ending in " #3" becomes #3.
        /// </summary>
        static string Text(object? value) =>
            value switch
            {
                IComponent => "component",
                IEnumerable<CoreEntityId> ids => $"[{string.Join(' ', ids.Select(id => Text(id)))}]",
                _ => $"{value}".Split(' ')[^1],
            };
    }
}
