/*
 * Checks how balance documents are looked up: how long they are kept, which id override applies,
 * and what happens when one is missing. These tests put a BalanceValuesProvider over an in-memory
 * source, once with an overriding layer between them. The remaining tests cover the bracket search
 * of a competitive season, which works on its own values without a provider.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class BalanceValuesProviderTests
{
    static readonly TemplateId a = new("json/weapons/A"),
        b = new("json/weapons/B"),
        c = new("json/weapons/C");

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so documents added by one test
    /// do not reach another.
    /// </summary>
    readonly MemoryBalanceSource source = new([
        Weapon(a),
        Weapon(b),
        Weapon(c),
        new GridBalanceValues { id = FixedIds.Grid.value },
    ]);

    [Fact]
    public void ADocumentIsKeptUntilItsTimeIsUp()
    {
        var balance = new BalanceValuesProvider(source);
        var (weapon, grid) = (balance.GetWeapon(a), balance.GetGrid());
        // Adds new objects under ids that are already loaded. The provider must go on returning
        // the old weapon until it is told that the date has changed.
        source.Add(Weapon(a));
        source.Add(new GridBalanceValues { id = FixedIds.Grid.value });
        Assert.Same(weapon, balance.GetWeapon(a));

        balance.DateChanged();

        Assert.NotSame(weapon, balance.GetWeapon(a));
        // The grid outlives the change of date although the source holds a newer one, so the two
        // kinds of document are kept for different times.
        Assert.Same(grid, balance.GetGrid());
    }

    [Fact]
    public void TheSegmentWinsOverAnEvent()
    {
        var overrides = new ConfigurableTemplateIdConverter();
        var balance = new BalanceValuesProvider(new TemplateIdOverrideGenericBalanceValuesProvider(source, overrides));
        // For a, the segment says b and the event says c; b wins, and it is not mapped on to c by
        // the event's rule for b. For b, only the event applies: c was set first, and the later
        // addition of a does not replace it.
        overrides.SetSegmentTemplateIdOverrides(new() { [a] = b });
        overrides.SetEventTemplateIdOverrides(new() { [a] = c, [b] = c });
        overrides.AddEventTemplateIdOverrides(new() { [b] = a });

        Assert.Equal((b.value, c.value), (balance.GetWeapon(a).id, balance.GetWeapon(b).id));
    }

    [Fact]
    public void AMissingDocumentIsNamed()
    {
        var balance = new BalanceValuesProvider(source);

        Assert.Contains(
            "json/x/y",
            Assert.Throws<MissingBalanceValuesException>(() => balance.GetBuilding(new("json/x/y"))).Message
        );
        // The Try methods answer null for an unknown id and for the empty id, where GetBuilding
        // throws.
        Assert.Null(balance.TryGetCompetitiveSeason(new("json/x/y")));
        Assert.Null(balance.TryGetEffect(TemplateId.Empty));
    }

    /// <summary>
    /// The brackets start at 0, 100 and 250. A start belongs to its own bracket, so 99.9 gives 0
    /// and 100 gives 1; values below the first start fall into bracket 0, and values past the last
    /// stay in bracket 2.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(99.9f, 0)]
    [InlineData(100, 1)]
    [InlineData(10_000, 2)]
    public void TrophiesFindTheirBracket(float trophies, int order) =>
        Assert.Equal(order, Season.GetForTrophies(trophies).order);

    [Fact]
    public void TheLastBracketHasNoNext()
    {
        Assert.Equal((b, c), (Season.GetNext(a).templateId, Season.TryGetNext(b).templateId));
        Assert.Equal((false, true), (Season.IsFinalRatingBracket(b), Season.IsFinalRatingBracket(c)));
        Assert.Equal(default, Season.TryGetNext(c));
        Assert.Equal(default, Season.TryGet(new("json/x/y")));
        Assert.Throws<InvalidOperationException>(() => Season.GetNext(c));
    }

    /// <summary>
    /// Requirements and bracket ids are matched by position: a starts at 0, b at 100 and c at 250,
    /// so the two lists must keep the same order and length.
    /// </summary>
    static CompetitiveSeasonBalanceValues Season =>
        new()
        {
            ratingBracketRatingRequirements = [new() { value = 0 }, new() { value = 100 }, new() { value = 250 }],
            ratingBracketTemplateIds = [a, b, c],
            leagueTemplateIds = [a, b],
            completionRewardTemplateIds = [a, b, c],
        };

    static WeaponBalanceValues Weapon(TemplateId id) => new() { id = id.value };
}
