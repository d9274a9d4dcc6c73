/*
 * Declares the components and typed ids of two contexts, Farm and Book, on which the generator and
 * runtime tests build. The generator completes the partial types and adds the entities, contexts
 * and matchers. ComponentOrder fixes the index of each component, counted from 0: Pen is fifth in
 * Farm and so has index 4, a number that tests expect in messages.
 */
namespace Tessel.Tests;

[ComponentOrder("Dependency Destroy Weight Tag Pen Name Rank Hungry Asleep Clock Night Leader Focus Cargo Scratch")]
public sealed partial class FarmAttribute() : ContextAttribute("Farm");

[DependsOn("Farm"), ComponentOrder("Dependency FarmDependency Destroy Weight")]
public sealed partial class BookAttribute() : ContextAttribute("Book");

[Farm, Book] public sealed class WeightComponent : IComponent { public float Value; }
/// <summary>
/// A primary key belongs to one entity at a time; a second one with the same id is refused.
/// </summary>
[Farm] public sealed class TagComponent : IComponent { [PrimaryEntityIndex] public AnimalId Id; }
[Farm] public sealed class PenComponent : IComponent { [EntityIndex] public int Number; }
[Farm] public sealed class NameComponent : IComponent { [EntityIndex] public string Value; }
[Farm] public sealed class RankComponent : IComponent { [SortedEntityIndex] public int Value; }
[Farm] public sealed class HungryComponent : IComponent;
[Farm, FlagPrefix("Has"), ComponentName("Asleep")] public sealed class SleepComponent : IComponent;
/// <summary>
/// Held by an entity created for it, whereas a Unique component is placed on an entity that may
/// carry others.
/// </summary>
[Farm, ContextComponent] public sealed class ClockComponent : IComponent { public int Hour; }
[Farm, ContextComponent] public sealed class NightComponent : IComponent;
[Farm, Unique] public sealed class LeaderComponent : IComponent { public int Votes; }
[Farm, Unique] public sealed class FocusComponent : IComponent;
[Farm] public sealed class CargoComponent : Load, IComponent;
[Farm, SkipHash] public sealed class ScratchComponent : IComponent { public int Value; }

public class Load { public Dictionary<BreedId, int> amounts; public string[] notes; }

[TypedId("Animal #")] public readonly partial record struct AnimalId(int value);
[TypedId("Breed #")] public readonly partial record struct BreedId(string value);
