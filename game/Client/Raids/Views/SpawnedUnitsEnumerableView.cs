namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One item for each kind of unit that took part.</summary>
public sealed class SpawnedUnitsEnumerableView : ReferenceTypeView<IEnumerable<SpawnedUnit>>
{
    /// <summary>The asset path of an item, unless the scene file has one in <see cref="Item"/>.</summary>
    public string mouldPath = "";

    readonly PooledValueItems<SpawnedUnit> items = new();

    public Template? Item { get; set; }

    public override void Clear()
    {
        RawValue = null;
        items.Clear();
    }

    protected override IProgressResult? OnValueChanged()
    {
        items.Show([.. RawValue ?? []], Item is null ? mouldPath : PooledTemplates.PathOf(Item), Transform);
        return null;
    }
}
