/*
 * Describes an unlock condition as one kind plus a field for each sort of value. Parse reads the
 * kind, creates an object with blank fields and lets SetValue convert the raw value into the
 * fields of that kind. Code that reads a requirement must look at the kind first, because the
 * other fields hold only blanks or zeros. The small types at the end stand apart from this path.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.DMShared;

public enum RequirementTypes
{
    None = 0,
    PlayerLevel = 1,
    Premium = 2,
    Building = 3,
    MainBuildingLevel = 4,
    BuildingClassLevel = 5,
    StoryNight = 6,
    Trophy = 7,
    SubVillage = 8,
    ClanProject = 9,
    Day = 10,
}

/// <summary>What unlocks something. <see cref="requirement"/> says which of the later fields count.</summary>
public class Requirement
{
    public string requirementString;
    public RequirementTypes requirement;
    public int playerLevel;
    public CurrencyConfig premiumCosts;
    public TemplateId buildingTemplateId;
    /// <summary>
    /// Shared by MainBuildingLevel and BuildingClassLevel.
    /// </summary>
    public int buildingLevel;
    public BuildingClass buildingClass;
    public int storyNight;
    public int trophies;
    public string subVillageMappingId;
    public string clanProjectTemplateId;
    public int day;

    /// <summary>Builds a requirement from the name of its kind and a number or text, as a spreadsheet holds them.</summary>
    public static Requirement Parse(string requirementTypeString, object requirementObject)
    {
        // The name is case-sensitive, but a number in text form is accepted too: "3" gives
        // Building, and even "99" passes here and fails only in SetValue.
        if (!Enum.TryParse(requirementTypeString, out RequirementTypes kind))
            throw new ArgumentException($"Can't convert {requirementTypeString} to RequirementType");

        // Text fields start blank so that those of other kinds are not null.
        var result = new Requirement
        {
            requirement = kind,
            requirementString = "",
            buildingTemplateId = TemplateId.Empty,
            subVillageMappingId = "",
            clanProjectTemplateId = "",
        };
        result.SetValue(requirementObject);
        return result;
    }

    void SetValue(object value)
    {
        switch (requirement)
        {
            case RequirementTypes.PlayerLevel:
                playerLevel = WholeNumber(value);
                break;
            case RequirementTypes.StoryNight:
                storyNight = WholeNumber(value);
                break;
            case RequirementTypes.Trophy:
                trophies = WholeNumber(value);
                break;
            case RequirementTypes.Day:
                day = WholeNumber(value);
                break;
            case RequirementTypes.MainBuildingLevel:
                buildingLevel = WholeNumber(value);
                break;
            case RequirementTypes.Premium:
                // Premium and the text kinds below cast the value, so a number in the cell throws
                // InvalidCastException.
                premiumCosts = CurrencyConfig.Parse((string)value);
                break;
            case RequirementTypes.Building:
                buildingTemplateId = new((string)value);
                break;
            case RequirementTypes.BuildingClassLevel:
                // Expects a class and a level, such as "X, 3", and trims the spaces. A class that
                // can't be read becomes the enum's zero value.
                var pieces = ((string)value).Split(',', StringSplitOptions.TrimEntries);
                _ = Enum.TryParse(pieces[0], out buildingClass);
                // A missing second piece arrives as null, fails to parse and leaves level 0
                // without an error.
                _ = int.TryParse(pieces.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out buildingLevel);
                break;
            case RequirementTypes.SubVillage:
                subVillageMappingId = (string)value;
                break;
            case RequirementTypes.ClanProject:
                clanProjectTemplateId = (string)value;
                break;
            // Reached by None as well, which parses as a name but takes no value.
            default:
                throw new ArgumentOutOfRangeException(requirement.ToString());
        }
    }

    /// <summary>
    /// Accepts numbers and numeric text, read the same in every culture. The cast drops the
    /// fraction, so 3.9 gives 3, and null gives 0.
    /// </summary>
    static int WholeNumber(object value) => (int)Convert.ToDouble(value, CultureInfo.InvariantCulture);
}

public record struct RequirementId
{
    public Guid value;

    public static RequirementId Empty => default;
    /// <summary>
    /// Makes a new Guid on each read, so keep the result if the id is needed twice.
    /// </summary>
    public static RequirementId New => new() { value = Guid.NewGuid() };

    public override readonly string ToString() => $"Requirement #{value}";
}

public sealed class PlayerLevelRequirement
{
    public int minLevel;
    /// <summary>
    /// Leaves the range open at the top unless a limit is set.
    /// </summary>
    public int maxLevel = int.MaxValue;
}

public sealed class MainBuildingLevelRequirement
{
    public int level;
}
