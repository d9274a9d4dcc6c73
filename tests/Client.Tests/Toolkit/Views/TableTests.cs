/*
 * Checks the keyed tables read from markup, the validator that compares their keys with a folder
 * or an enumeration, and the small collections used beside them. The table tests parse a piece of
 * XML and question the result, and one of them waits for an asset through the stage. The
 * collection tests need no frames: they call the collection and compare its order, counts and
 * return values.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TableTests : IDisposable
{
    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ATableListsOnlyItsPairsAndNamesItselfForAMissingKey()
    {
        var table = SceneFile.ParseAsset<FloatDictionary>(
            """<FloatDictionary name="Sizes"><pairs><item key="b" value="2"/><item key="a" value="1"/></pairs></FloatDictionary>"""
        )!;

        // An added entry can be looked up but is not one of the pairs, so GetKeys leaves it out.
        table.Add("c", 3);
        table.SortByKey();

        Assert.Equal(["a", "b"], table.GetKeys());
        // Keys differ by case: "A" is not "a", and the lenient lookup gives the default of a
        // float, 0, where GetObject throws.
        Assert.Equal((3, 0), (table.GetObject("c"), table.GetObjectOrNull("A")));
        Assert.Equal(
            "The given key 'A' was not present in the dictionary 'Sizes'",
            Assert.Throws<KeyNotFoundException>(() => table.GetObject("A")).Message
        );
    }

    [Fact]
    public void ATableOfAssetsLoadsThemAndGivesTheEmptyResultForAMissingKey()
    {
        var table = SceneFile.ParseAsset<MouldDictionary>(
            """<MouldDictionary><pairs><item key="lamp" value="Templates/Fx/Lamp"/></pairs></MouldDictionary>"""
        )!;
        var load = table.GetObject("lamp")!;
        // The load is retained before the wait, with the test as its holder, so that the asset is
        // held while it is read below.
        load.Retain(this);
        stage.RunUntil(() => load.IsDone);

        Assert.Equal("Lamp", load.Result!.GetAsset<Template>()!.Name);
        Assert.False(table.TryGetObject("torch", out IObjectProgressResult? none));
        Assert.Same(EmptyResult.Instance, none);
    }

    /// <summary>
    /// One key of the folder is left out and "extra" is added, so without exceptions both are
    /// reported. A plain exception must equal the whole key: "1d" does not excuse
    /// json/shields/Shield_1d, while "extra" excuses itself. A regex may match any part, so
    /// "1d|ext" covers both and nothing is logged.
    /// </summary>
    [Theory]
    [InlineData("", "MissingKeys:\njson/shields/Shield_1d\n\nWrong Keys:\nextra\n")]
    [InlineData("""<item exceptionString="1d$" regex="true"/>""", "Wrong Keys:\nextra\n")]
    [InlineData(
        """<item exceptionString="1d"/><item exceptionString="extra"/>""",
        "MissingKeys:\njson/shields/Shield_1d\n\n\n"
    )]
    [InlineData("""<item exceptionString="1d|ext" regex="true"/>""", null)]
    public void TheKeysAreHeldAgainstABalanceFolder(string exceptions, string? report)
    {
        var others = Directory
            .GetFiles(Path.Combine(ContentFolder.Balance, "Assets/json/shields"))
            .Select(Path.GetFileNameWithoutExtension)
            .Where(name => name != "Shield_1d")
            .Select(name => $"""<item key="json/shields/{name}"/>""");

        // Parsing alone runs the check and logs what it finds, so the table itself is not needed.
        SceneFile.ParseAsset<IntDictionary>(
            $"""
            <IntDictionary name="Days">
              <constrainer type="BalanceValuesFolder" balanceValueFolder="shields"><errorExceptions>{exceptions}</errorExceptions></constrainer>
              <pairs>{string.Concat(others)}<item key="extra"/></pairs>
            </IntDictionary>
            """
        );

        stage.ExpectedErrors = report is null ? 0 : 1;
        // This passes on an empty list as well; the number of errors is declared in the line
        // above.
        Assert.All(stage.Host.Log.Errors, error =>
            Assert.Equal($"There are errors in the Dictionary: Days \n{report}", error.Message)
        );
    }

    [Fact]
    public void AnEnumerationThatIsGoneChecksNothing()
    {
        var validator = new DictionaryConstrainValidator
        {
            Type = DictionaryConstrainValidatorType.Enum,
            EnumType = WrenfieldEnumType.Parse("Gone"),
        };
        HashSet<string> keys = ["Gold", "Gem"];
        // With no type behind the name nothing is checked, and both keys stay. Once the type is
        // set, the validator takes the keys it recognises out of the caller's own set, which ends
        // empty.
        validator.OnValidate(keys, "Worth");
        Assert.Equal(2, keys.Count);

        validator.EnumType.EnumType = typeof(CurrencyType);
        validator.OnValidate(keys, "Worth");
        Assert.Equal((0, typeof(CurrencyType).FullName), (keys.Count, validator.EnumType.EnumTypeFullName));
    }

    [Fact]
    public void APairThatIsItsOwnValueCopiesOneAndKeepsItsKey()
    {
        // Key is assigned before Value, so copying the whole of the new config would have
        // overwritten "hut". Only the view values are taken over, and reading Value gives the pair
        // itself.
        var pair = new BuildingViewConfigPair
        {
            Key = "hut",
            Value = new() { UIOffsetTop = new(0, 2) },
        };

        Assert.Same(pair, pair.Value);
        Assert.Equal(("hut", 2, 1), (pair.Key, pair.UIOffsetTop.Y, pair.TopSpriteScale.X));
    }

    [Fact]
    public void ASortedListPlacesEachItemItself()
    {
        SortedList<int> list = [7, 1, 3];
        // The items are sorted to 1, 3, 7. A missing item gives the complement of the place where
        // it belongs: 5 would go to index 2, and ~2 is -3.
        Assert.Equal((1, -3, false), (list.IndexOf(3), list.IndexOf(5), list.Remove(5)));

        // The 1 at index 0 is replaced and the 9 moves to the end. Insert is refused because a
        // caller may not choose the place.
        list[0] = 9;
        Assert.Throws<NotSupportedException>(() => list.Insert(0, 0));
        Assert.Equal([3, 7, 9], list);
    }

    /// <summary>
    /// The comparer ranks by length only, longest first, so three words are equal to it. Remove and
    /// Contains must still look for the very word: "ash" goes, and "yew" is not taken for "elm" or
    /// "oak".
    /// </summary>
    [Fact]
    public void ASortedListTellsItemsOfOneRankApart()
    {
        var list = new SortedList<string>(Comparer<string>.Create((a, b) => b.Length - a.Length))
        {
            "ash",
            "elm",
            "oak",
            "birch",
        };

        Assert.Equal((true, false, false), (list.Remove("ash"), list.Contains("ash"), list.Remove("yew")));
        Assert.Equal(("birch", 3), (list[0], list.Count));
    }

    [Fact]
    public void APoolHandsOutWhatCameBackLast()
    {
        var pool = new Pool<object>(1);
        var (first, second) = (pool.Get(), pool.Get());
        pool.Return(first);
        pool.Return(second);

        Assert.NotSame(first, second);
        Assert.Equal([second, first], [pool.Get(), pool.Get()]);
    }

    [Fact]
    public void ATreeFindsNothingUntilItIsAssigned()
    {
        var (tree, everywhere) = (new AssignableQuadTree<string>(), new Bounds(Vector2.One, Vector2.One));
        // Query appends to the list it is given and does not clear it, so "before" survives both
        // calls.
        List<string> found = ["before"];
        tree.Insert("early", everywhere);
        tree.Query(found, everywhere);
        Assert.Equal((0, false, null), (tree.NodeCount, tree.Exists(everywhere, _ => true), tree.AllBounds()));

        // What was inserted without a tree is not kept for later: "early" is missing from the
        // result.
        tree.QuadTree = new QuadGrid<string>(Vector2.One, Int2.One);
        tree.Insert("late", everywhere);
        tree.Query(found, everywhere);
        Assert.Equal(["before", "late"], found);
    }
}
