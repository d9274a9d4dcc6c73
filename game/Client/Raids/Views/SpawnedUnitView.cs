using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SpawnedUnitView : ValueTypeView<SpawnedUnit>
{
    public StringViews UnitTemplateId = new();
    public IntViews AmountSpawned = new();
    public IntViews UnitLevel = new();

    public override void Clear()
    {
        _Value = default;
        Views.Clear(UnitTemplateId, AmountSpawned, UnitLevel);
    }

    // The values are set while the item is still inactive, because the pool activates it only after handing it out.
    protected override IProgressResult? OnValueChanged()
    {
        UnitTemplateId.Value = RawValue.templateId.value;
        AmountSpawned.Value = RawValue.spawnedAmount;
        UnitLevel.Value = Meta.Balance.GetUnit(RawValue.templateId).upgradeConfig.level;
        return null;
    }
}
