/*
 * Checks views that pass a value on instead of showing it themselves: to nested result views, to
 * variables and events of a state graph, to a sprite loader, or to sibling views on the same
 * object. A test builds a small object tree from markup on the stage, writes a value into one view
 * and reads it where it has to arrive. The theories take their markup and expected results from
 * the static data properties or from inline rows. xUnit creates the class anew for each case, so a
 * case has its own stage, and Dispose tears it down.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Views that hand their value to a fan-out, a state graph or a loader.</summary>
public sealed class RelayViewTests : IDisposable
{
    /// <summary>
    /// Constant so that it can be spliced into the attribute argument below; it maps the key "a" to
    /// "icon/wood".
    /// </summary>
    const string Wood = """<pairs><item key="a" value="icon/wood"/></pairs>""";

    readonly ViewStage stage = new();

    /// <summary>
    /// Columns are the markup, the value written, the name of the field holding the fan-out, and
    /// the Value expected there. The field name is plain text for reflection, so renaming such a
    /// field breaks the row at run time, not at compile time. The two dictionary rows list no
    /// pairs, so the key "a" can only be answered by fallbackObject.
    /// </summary>
    public static TheoryData<string, object, string, object> FanOuts =>
        new()
        {
            { """<BoolToFloatView true="2"/>""", true, "resultViews", 2f },
            { """<BoolToVector3View true="1,2,3"/>""", true, "resultViews", new Vector3(1, 2, 3) },
            { """<ReplaceStringView oldString="0" newString="none"/>""", "0", "_stringView", "none" },
            { "<EnumToStringView/>", (CurrencyType)3, "EnumStringViews", "3" },
            { "<TemplateIdToStringViews/>", new TemplateId("a/b/c"), "stringViews", "a/b/c" },
            {
                """<StringToVector2View><vector2Dictionary useFallbackObject="true" fallbackObject="1,2"/></StringToVector2View>""",
                "a",
                "vector2Views",
                new Vector2(1, 2)
            },
            {
                """<StringViewDictionaryToVector3View><vector3Dictionary useFallbackObject="true" fallbackObject="1,2,3"/></StringViewDictionaryToVector3View>""",
                "a",
                "outputViews",
                new Vector3(1, 2, 3)
            },
        };

    public static TheoryData<string, object> GraphValues =>
        new() { { "Vector2ViewStateGraphVariable", Vector2.One }, { "Vector3ViewStateGraphVariable", Vector3.One } };

    /// <summary>
    /// Columns are the element with its attributes, the value written and the state the graph must
    /// end in. "Listener" is none of the events given to GraphOf, so those rows expect no event.
    /// They differ in what the true-only switch looks at: the SendEventOnChanged view goes by the
    /// written false despite invert, while the Variable view goes by the inverted value, where true
    /// becomes false. The blank before the closing quotes keeps the attribute's own quote from
    /// joining the raw string delimiter.
    /// </summary>
    public static TheoryData<string, object?, string> GraphEvents =>
        new()
        {
            { "IntViewStateGraphSendEventOnChanged", 1, "newEvent" },
            { "FloatViewStateGraphSendEventOnChanged", 1f, "newEvent" },
            { "StringViewStateGraphSendEventOnChanged", "a", "newEvent" },
            { "Vector2ViewStateGraphSendEventOnChanged", Vector2.One, "newEvent" },
            { "BoolViewStateGraphSendEventOnChanged", false, "newEvent" }, // also without a change
            { """BoolViewStateGraphSendEventOnChanged sendOnlyOnTrue="true" invert="true" """, false, "Listener" },
            { """SceneObjectViewStateGraphSendEventVariable eventName="newEvent" """, null, "newEvent" },
            { """IntViewStateGraphVariable sendFSMVariableUpdateEvent="true" """, 0, "ViewUpdate" },
            {
                """BoolViewStateGraphVariable sendFSMVariableUpdateEvent="true" onlySendUpdateEventOnTrue="true" invert="true" """,
                true,
                "Listener"
            },
            { """TriggerViewStateGraphEvent eventName="newEvent" """, null, "newEvent" },
        };

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// DisableDiscoveryEnumeration keeps the runner from expanding the rows at discovery, so values
    /// such as Vector3 or TemplateId need not be serialised.
    /// </summary>
    [Theory]
    [MemberData(nameof(FanOuts), DisableDiscoveryEnumeration = true)]
    public void AFanOutGetsWhatTheValueStandsFor(string xml, object value, string fanOut, object handed)
    {
        var view = stage.Load<IValueView>(xml);

        view.SetT(value);

        // GetField without binding flags finds public fields only. An unknown name gives null and
        // ends in an exception here, not in a failed assertion.
        var views = view.GetType().GetField(fanOut)!.GetValue(view)!;
        Assert.Equal(handed, views.GetType().GetProperty("Value")!.GetValue(views));
    }

    [Theory]
    [MemberData(nameof(GraphValues), DisableDiscoveryEnumeration = true)]
    public void AStateGraphGetsAVector(string view, object value)
    {
        // The view and the graph sit on the same object, which is why the view can be fetched
        // through the graph below.
        var graph = stage.Load<StateGraphFSM>($"""<Image><{view} parameterName="P"/><StateGraphFSM/></Image>""");

        graph.Get<IValueView>()!.SetT(value);

        Assert.Equal(value, graph.Variables.Get<object>("P"));
    }

    [Fact]
    public void AStateGraphGetsATextureAndATemplate()
    {
        var graph = stage.Load<StateGraphFSM>(
            """<Image><TextureViewStateGraphVariable parameterName="A"/><SceneObjectViewStateGraphVariable parameterName="B"/><StateGraphFSM/></Image>"""
        );
        var (texture, template) = (new Texture(1, 1), Template.Parse("<Image/>"));

        (graph.Get<TextureView>()!.RawValue, graph.Get<SceneObjectView>()!.RawValue) = (texture, template);

        Assert.Equal((texture, template), (graph.Variables.Get<Texture>("A"), graph.Variables.Get<Template>("B")));
    }

    /// <summary>
    /// Replace puts the tested view just ahead of the graph definition, so it depends on GraphOf
    /// writing the tag exactly as "&lt;Graph&gt;".
    /// </summary>
    [Theory]
    [MemberData(nameof(GraphEvents), DisableDiscoveryEnumeration = true)]
    public void AStateGraphIsToldOfAValue(string view, object? value, string state)
    {
        var graph = stage.Load<StateGraphFSM>(
            GraphOf("Graph", "newEvent", "ViewUpdate").Replace("<Graph>", $"<{view}/><Graph>")
        );
        // The graph gets its turn before the value is sent, so the event meets a graph that is
        // already running.
        stage.Run();

        // A row may have a value view or only a trigger view; the null-conditional calls pass over
        // whichever is missing.
        graph.Get<IValueView>()?.SetT(value);
        graph.Get<TriggerView>()?.Trigger();

        Assert.Equal(state, graph.State);
    }

    /// <summary>
    /// The first row finds the sprite through a dictionary key, the second takes the text itself as
    /// the path to load.
    /// </summary>
    [Theory]
    [InlineData(
        $"<SpriteRenderer><StringViewSpriteRendererSpriteSelector><iconDictionary>{Wood}</iconDictionary></StringViewSpriteRendererSpriteSelector></SpriteRenderer>",
        "a"
    )]
    [InlineData("<Image><StringViewAsyncSpriteLoader/><AsyncSpriteView/></Image>", "icon/wood")]
    public void ATextLoadsASpriteAndClearingDropsIt(string xml, string text)
    {
        var view = stage.Load<StringView>(xml);
        var target = view.Get<IShowsSprite>()!;

        view.RawValue = text;
        // The loader works asynchronously, so the sprite is awaited by name. After Clear no frame
        // is run, which means the sprite has to be gone at once.
        stage.RunUntil(() => target.Sprite?.Name == "icon/wood");
        view.Clear();

        Assert.Null(target.Sprite);
    }

    [Fact]
    public void WithoutASpriteAnImageIsHiddenAndItsObjectStays()
    {
        var view = stage.Load<SpriteViewImageSprite>("""<Image size="20"><SpriteViewImageSprite/></Image>""");

        view.RawValue = Sprites.Find("icon/wood");
        // The markup sets a size of 20, yet the width must read Auto once a sprite has been set.
        Assert.Equal(("icon/wood", Length.Auto), (view.Image.Sprite?.Name, view.Image.RectTransform.Width));
        view.Clear();

        Assert.Equal((false, true), (view.Image.Enabled, view.IsActiveAndEnabled));
    }

    [Fact]
    public void AKeyChoosesAColourAndAWayOfDrawing()
    {
        var image = stage.Load<Image>(
            """
            <Image>
              <StringToColorView><colorDictionary useFallbackObject="true" fallbackObject="#FF0000"/></StringToColorView>
              <ColorViewImageColor/>
              <StringViewImageViewConfigSelector><dictionary><pairs><item key="a"><value type="Tiled"/></item></pairs></dictionary></StringViewImageViewConfigSelector>
              <ImageViewConfigImageView/>
            </Image>
            """
        );

        // Both text views get the same key. The colour dictionary has no pairs and falls back to
        // #FF0000, whose green part is 0; the other dictionary maps "a" to the Tiled config. The
        // colour and config views beside them apply the results to the image.
        image.SceneObject.GetAll<StringView>([]).ForEach(view => view.RawValue = "a");

        Assert.Equal((0, ImageType.Tiled), (image.Color.G, image.Type));
    }

    [Fact]
    public void AMomentIsADateAndInTheFutureNoTimeAgo()
    {
        var date = stage.Load<IntToRealDateTextView>("<Text><IntToRealDateTextView/></Text>");
        var span = stage.Load<IntToRealTimeSpanTextView>(
            """<Text><IntToRealTimeSpanTextView seconds="ShowForZeroSeconds"/></Text>"""
        );

        (date.RawValue, span.RawValue) = (86400 * 365, int.MaxValue);

        // 86400 * 365 seconds is 365 days after the Unix epoch, the first moment of 1971 in UTC,
        // as 1970 was no leap year.
        Assert.Contains("1971", date.Text.Text, StringComparison.Ordinal);
        // int.MaxValue seconds falls in 2038. A moment still to come must read as zero seconds,
        // not as a negative span.
        Assert.Equal("00s", span.Text.Text);

        var late = stage.Load<LongToRealDateTextView>("<Text><LongToRealDateTextView/></Text>");
        // Larger than int.MaxValue (2,147,483,647), so only the long view can take it; about 158
        // years after 1970 gives 2128.
        late.RawValue = 5_000_000_000;
        Assert.Contains("2128", late.Text.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void AFlagReachesAGlobalAnEventAndALayout()
    {
        var raiser = stage.Load<BoolViewGenericDioramaAction>(
            """<Image><BoolViewGenericDioramaAction/><BoolViewStateGraphGlobalVariable parameterName="G"/><BoolViewIgnoreLayoutGroup/><LayoutElement/></Image>"""
        );
        var heard = false;
        raiser.Event.Add(flag => heard = flag);

        // The three flag views of the object are gathered into one BoolsView, so a single call
        // must reach the event, the global and the layout element.
        new BoolsView { boolViews = raiser.SceneObject.GetAll<BoolView>([]) }.ForEach(true);

        Assert.Equal(
            (true, true, true),
            (heard, StateGraphGlobals.Get<bool>("G"), raiser.Get<LayoutElement>()!.IgnoreLayout)
        );
    }

    [Fact]
    public void ALengthAndAShareAreHandedOn()
    {
        var length = stage.Load<StringLengthView>(
            """<Text><StringLengthView/><IntViewNumber/><ReplaceStringView format="Lv. {0}"/><FloatRelativeAmountView/><FloatRelativeMaxView/><FloatRelativeResultView/></Text>"""
        );
        length.Get<ReplaceStringView>()!.RawValue = "12";

        length.RawValue = length.Get<ReplaceStringView>();
        // "12" formatted as "Lv. {0}" becomes "Lv. 12", which is 6 characters long; the number
        // view beside it shows that count.
        Assert.Equal("6", ViewStage.TextsOf(length));
        length.Clear();
        Assert.Equal("0", ViewStage.TextsOf(length));

        (length.Get<FloatRelativeAmountView>()!.RawValue, length.Get<FloatRelativeMaxView>()!.RawValue) = (0.5f, 2);
        // An amount of 0.5 against a maximum of 2 gives a share of 0.25.
        Assert.Equal(0.25f, length.Get<FloatRelativeResultView>()!.floatViews.Value);
    }
}
