/*
 * Spreads one requirement over child views, one for each field it reads. Show writes them all
 * whatever the kind of requirement, and requirementType carries the name of that kind.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RequirementView : ReferenceTypeView<Requirement>
{
    public StringViews requirementString = new();
    public StringViews requirementType = new();
    public StringViews buildingTemplateId = new();
    public StringViews buildingClass = new();
    public IntViews playerLevel = new();
    public IntViews buildingLevel = new();
    public IntViews storyNight = new();
    public IntViews trophies = new();
    public CostsViews premiumCosts = new();

    public override void Clear()
    {
        // The base call does not know the views declared here, so they are listed by hand below; a
        // new view must be added both here and in Show.
        base.Clear();
        Views.Clear(
            requirementString,
            requirementType,
            buildingTemplateId,
            buildingClass,
            playerLevel,
            buildingLevel,
            storyNight,
            trophies,
            premiumCosts
        );
    }

    protected override void Show()
    {
        // A null requirement leaves the views as they are; only Clear empties them.
        if (RawValue is not { } needed)
            return;

        requirementString.Value = needed.requirementString;
        requirementType.Value = needed.requirement.ToString();
        playerLevel.Value = needed.playerLevel;
        premiumCosts.Value = new(needed.premiumCosts);
        buildingTemplateId.Value = needed.buildingTemplateId.value;
        buildingLevel.Value = needed.buildingLevel;
        buildingClass.Value = needed.buildingClass.ToString();
        storyNight.Value = needed.storyNight;
        trophies.Value = needed.trophies;
    }
}
