/*
 * Decides how enumerations appear in JSON records: as camel-case names, plain names or numbers.
 * The serializer asks CanConvert, then CreateConverter builds a converter for that one type,
 * picked by the two sets. The converter for names and numbers reads both, whichever it writes, so
 * moving a type in or out of byName changes what is written but not what can be read. The
 * camel-case one accepts only the exact texts of defined members.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// In saved and sent records an enumeration is its number unless it is listed here. One of another project chooses
/// for itself, with a <see cref="JsonConverterAttribute"/>.
/// </summary>
sealed class EnumConverterFactory : JsonConverterFactory
{
    /// <summary>
    /// Looked up before byName, so a type listed in both would be written in camel case.
    /// </summary>
    static readonly HashSet<Type> inCamelCase = [typeof(ClanRule), typeof(ClanRole), typeof(ClanCountryRule)];

    static readonly HashSet<Type> byName =
    [
        typeof(AllBonusTypes),
        typeof(BuildingBonusType),
        typeof(BuildingClass),
        typeof(BundlePreloadingStrategy),
        typeof(ClanProjectCostTypes),
        typeof(ClanProjectSubTypes),
        typeof(ClanProjectTypes),
        typeof(ClanProjectUpdateReason),
        typeof(EqualityRequirementType),
        typeof(LimitedChallengeGoldpassFlag),
        typeof(LimitedChallengeType),
        typeof(MailBodyTypes),
        typeof(MissionType),
        typeof(ModifierType),
        typeof(NightTypes),
        typeof(NotFulfilledBehavior),
        typeof(PromotionUpdateEvent),
        typeof(QuestConsumableClass),
        typeof(QuestFactoryTypes),
        typeof(QuestRewardType),
        typeof(QuestTypes),
        typeof(RaidUnitModifierType),
        typeof(RequirementType),
        typeof(RequirementTypes),
        typeof(RewardBalanceValues.IndexRewardType),
        typeof(RewardBalanceValues.VisualLootType),
        typeof(ShopMenuHiddenSubCategory),
        typeof(ShopMenuSubCategory),
        typeof(StoryType),
        typeof(SubUnitTypes),
        typeof(SurvivorStatusType),
        typeof(UnitType),
        typeof(WeaponRarity),
    ];

    /// <summary>
    /// A converter in the options goes before an attribute on the type, so without the second test
    /// the attribute would have no effect.
    /// </summary>
    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert.IsEnum && !typeToConvert.IsDefined(typeof(JsonConverterAttribute), false);

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options)
    {
        var converter = inCamelCase.Contains(typeToConvert)
            ? typeof(CamelCaseConverter<>)
            : typeof(NameOrNumberConverter<>);
        return (JsonConverter)Activator.CreateInstance(converter.MakeGenericType(typeToConvert))!;
    }

    sealed class NameOrNumberConverter<T> : JsonConverter<T>
        where T : struct, Enum
    {
        readonly bool valuesByName = byName.Contains(typeof(T));

        // A map by enumeration has names as keys, except for what a clan has paid, which has always been stored under
        // numbers.
        bool KeysByName => valuesByName && typeof(T) != typeof(ClanProjectCostTypes);

        /// <summary>
        /// A number is taken as it is, even when no member has it. A string goes to Parse, which
        /// matches names by exact case and also reads digits, so 3 and "3" give the same value.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number
                ? (T)Enum.ToObject(typeof(T), reader.GetInt64())
                : Parse(reader.GetString());

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            // A value without a name comes out of ToString as digits, such as "9", and Parse reads
            // them back.
            if (valuesByName)
                writer.WriteStringValue(value.ToString());
            else
                writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
        }

        public override T ReadAsPropertyName(
            ref Utf8JsonReader reader,
            Type typeToConvert,
            JsonSerializerOptions options
        ) => Parse(reader.GetString());

        /// <summary>
        /// G gives the name and D the digits, so a ClanProjectCostTypes is a name as a value but a
        /// number as a key. Parse takes both back.
        /// </summary>
        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName(value.ToString(KeysByName ? "G" : "D"));

        static T Parse(string? text) =>
            Enum.TryParse(text, out T value) ? value : throw new JsonException($"'{text}' is no {typeof(T).Name}.");
    }

    sealed class CamelCaseConverter<T> : JsonConverter<T>
        where T : struct, Enum
    {
        /// <summary>
        /// Two members with the same number would yield the same text twice and ToDictionary would
        /// throw, so types listed in inCamelCase need distinct numbers.
        /// </summary>
        readonly Dictionary<string, T> values = Enum.GetValues<T>().ToDictionary(TextOf);

        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            Parse(reader.GetString() ?? "");

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteStringValue(TextOf(value));

        /// <summary>
        /// Matches exact case only. An unknown text is an ArgumentOutOfRangeException, which
        /// DMJsonSerializer wraps in a JsonException.
        /// </summary>
        T Parse(string value) =>
            values.TryGetValue(value, out var result)
                ? result
                : throw new ArgumentOutOfRangeException(nameof(value), value, null);

        /// <summary>
        /// A member named TwoWords gives twoWords. A number without a member has no name and can't
        /// be written.
        /// </summary>
        static string TextOf(T value) =>
            JsonNamingPolicy.CamelCase.ConvertName(
                Enum.GetName(value) ?? throw new ArgumentOutOfRangeException(nameof(value), value, null)
            );
    }
}
