namespace Wrenfield.Dunmarrow.DMShared;

#pragma warning disable CS8618 // A service without a class yet stays empty.

public sealed partial record SimulationServices
{
    public ISurvivorFactory SurvivorFactory { get; init; }
    public ISurvivorStatEffectFactory SurvivorStatEffectFactory { get; init; }
    public ISurvivorService SurvivorService { get; init; }
    /// <summary>
    /// Spot, spot movement and space are three separate services with similar names, so check the
    /// interface when wiring one.
    /// </summary>
    public ISurvivorSpotService SurvivorSpotService { get; init; }
    public ISurvivorSpotMovementService SurvivorSpotMovementService { get; init; }
    public ISurvivorSpaceService SurvivorSpaceService { get; init; }
    public IAssignSurvivorService AssignSurvivorService { get; init; }
    public ISurvivorSkillService SurvivorSkillService { get; init; }
    public IExperienceService ExperienceService { get; init; }
    public IMercenaryService MercenaryService { get; init; }
    public IWeaponEquipService WeaponEquipService { get; init; }
    public IWeaponStatsService WeaponStatsService { get; init; }
    public IWeaponUpgradeService WeaponUpgradeService { get; init; }
    public IConsumableFactory ConsumableFactory { get; init; }
    public IConsumableSlotFactory ConsumableSlotFactory { get; init; }
}
