/*
 * Checks that value views hand their value on to the engine parts beside them or to the next view
 * in a chain. Two tables cover the plain cases: Feed loads a row's markup and sets the value, and
 * the theory reads back a property or the displayed text. The later tests are about time and
 * order: animators that sleep, fades, loads that overtake each other, and spawners that return
 * their objects. They run frames until an effect is seen, then often a few more to catch one that
 * comes too late.
 */
using System.Globalization;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Each row builds one object, feeds its first value view, and reads one property of another part of it.</summary>
public sealed class ValueSinkTests : IDisposable
{
    /// <summary>
    /// The test framework creates the class anew for each row and each fact, so objects, logs and
    /// loaded assets are not shared between them.
    /// </summary>
    readonly ViewStage stage = new();

    /// <summary>
    /// The columns are markup, value, path of the property and its text. Modifications run in the
    /// order written: (1, 5) times 2 is (2, 10), Max with (3, 0) gives (3, 10), and Min with (10,
    /// 4) gives (3, 4). Colours are not cut off at 1, so 0.5 + 1 reads 1.5, and BoolViewColorSprite
    /// keeps the sprite's own alpha of 0. With transform="Other" the value goes to the named child,
    /// so the scale read on the owner stays 1. The multiplying view starts from the present scale:
    /// 2 * 1.5 = 3.
    /// </summary>
    public static TheoryData<string, object, string, string> Sinks =>
        new()
        {
            { "<Image><FloatViewFilledSprite/></Image>", 0.25f, "Image.FillAmount", "0.25" },
            { """<Image><FloatViewColorBlue setG="true"/></Image>""", 0.5f, "Image.Color.G", "0.5" },
            { """<Image><FloatViewTransformScale setY="true"/></Image>""", 3f, "LocalScale", "<1, 3, 1>" },
            { "<Image><FloatViewLocalEulerAnglesZ/></Image>", 30f, "LocalEulerAngles.Z", "30" },
            { """<Image><FloatViewAnchoredPosition setY="true"/></Image>""", 0.25f, "AnchorMax.Y", "0.25" },
            { "<Slider><FloatViewSliderValue/></Slider>", 0.5f, "Slider.Value", "0.5" },
            { "<Slider><FloatViewSliderMaxValue/></Slider>", 8f, "Slider.Max", "8" },
            { "<Slider><FloatViewSliderMaxForResult/><FloatViewSliderResult/></Slider>", 8f, "Slider.Max", "8" },
            { "<Slider><FloatViewSliderMinForResult/><FloatViewSliderResult/></Slider>", -2f, "Slider.Min", "-2" },
            { "<Image><FloatViewAnimatorSpeed/><Animator/></Image>", 2f, "Animator.Speed", "2" },
            { "<Image><BoolViewPauseAnimator/><Animator/></Image>", false, "Animator.Speed", "0" },
            {
                "<SpriteRenderer><IntViewSpriteRendererSortingOrder/></SpriteRenderer>",
                4,
                "SpriteRenderer.SortingOrder",
                "4"
            },
            {
                """<SpriteRenderer><BoolViewToIntViewSpriteRendererSortingOrder overrideValue="9"/><IntViewSpriteRendererSortingOrder/></SpriteRenderer>""",
                true,
                "SpriteRenderer.SortingOrder",
                "9"
            },
            {
                """<SpriteRenderer color="#FFFFFF00"><BoolViewColorSprite trueColor="#FF0000"/></SpriteRenderer>""",
                true,
                "SpriteRenderer.Color.A",
                "0"
            },
            {
                """<SpriteRenderer><BoolViewGetHitAlphaAnimation effectStrength="0.5" animLength="1"/></SpriteRenderer>""",
                true,
                "SpriteRenderer.Color.A",
                "0.5"
            },
            {
                """<SpriteRenderer><BoolViewGetHitColorAnimation startColor="#FF0000" animLength="1"/></SpriteRenderer>""",
                true,
                "SpriteRenderer.Color.G",
                "0"
            },
            {
                "<SpriteRenderer><SetMaterialView/></SpriteRenderer>",
                new Material("grey"),
                "SpriteRenderer.Material.Shader",
                "grey"
            },
            {
                """<SpriteRenderer><StringViewMaterialDictionarySelector><dictionary useFallbackObject="true" fallbackObject="sprite multiply"/></StringViewMaterialDictionarySelector><SetMaterialView/></SpriteRenderer>""",
                "any",
                "SpriteRenderer.Material.Blend",
                "Multiply"
            },
            {
                "<SpriteRenderer><Vector3ViewTransformLookAtRotation/></SpriteRenderer>",
                new Vector3(5, 0, 0),
                "Forward.X",
                "1"
            },
            {
                "<SpriteRenderer><Vector3ViewTransformPosition/></SpriteRenderer>",
                new Vector3(1, 5, 2),
                "Position",
                "<1, 5, 2>"
            },
            {
                "<SpriteRenderer><Vector2ViewTransformLocalPosition/></SpriteRenderer>",
                new Vector2(1, 5),
                "LocalPosition",
                "<1, 5, 0>"
            },
            {
                """<SpriteRenderer><Vector3ViewTransformLocalPosition><modifications><item type="Add" value="1,0,2"/></modifications></Vector3ViewTransformLocalPosition></SpriteRenderer>""",
                Vector3.One,
                "LocalPosition",
                "<2, 1, 3>"
            },
            {
                """<Image><FloatViewTransformScale setX="true" transform="Other"/><Image name="Other"/></Image>""",
                3f,
                "LocalScale.X",
                "1"
            },
            { "<Camera><IntViewCameraDepth/></Camera>", 3, "Camera.Depth", "3" },
            {
                "<ParticleEffect><FloatViewParticleSystemSimulationSpeed/></ParticleEffect>",
                2f,
                "ParticleEffect.SimulationSpeed",
                "2"
            },
            { "<Button><BoolViewButtonActive/></Button>", false, "Button.Interactable", "False" },
            { """<Image><BoolViewColorImage trueColor="#FF0000"/></Image>""", true, "Image.Color.G", "0" },
            { """<Image scale="2"><BoolViewInvertTransformScale setX="true"/></Image>""", false, "LocalScale.X", "-2" },
            {
                """<Image><BoolCanvasGroupView setAlpha="true" invert="true"/><CanvasGroup/></Image>""",
                true,
                "CanvasGroup.Alpha",
                "0"
            },
            { "<Image><BoolViewDioramaBehaviourEnabled/></Image>", false, "Image.Enabled", "False" },
            { "<Canvas><BoolViewCanvasOverrideSorting/></Canvas>", true, "Canvas.OverrideSorting", "True" },
            {
                """<Image><StringToBoolView stringToBoolCheckType="StringEqualsCheck" equalCheckString="ab" modifications="RemoveEnd 1"/><BoolViewColorImage trueColor="#FF0000"/></Image>""",
                "ab",
                "Image.Color.G",
                "0"
            },
            { "<Image><ColorViewImageColor/></Image>", new Color(0.5f, 0, 0, 1), "Image.Color.R", "0.5" },
            {
                """<Text><ColorViewPanelLabelColorView><modifications><item type="Add" value="#FF000000"/></modifications></ColorViewPanelLabelColorView></Text>""",
                new Color(0.5f, 0, 0, 1),
                "PanelLabel.Color.R",
                "1.5"
            },
            {
                "<Image><ImageViewConfigImageView/></Image>",
                new ImageViewConfig { Type = ImageType.Filled, FillAmount = 0.5f },
                "Image.FillAmount",
                "0.5"
            },
            {
                """<Image><Vector2ViewTransformLocalScale><modifications><item type="Multiply" value="2,2"/><item type="Max" value="3,0"/><item type="Min" value="10,4"/></modifications></Vector2ViewTransformLocalScale></Image>""",
                new Vector2(1, 5),
                "LocalScale",
                "<3, 4, 1>"
            },
            {
                "<Image><Vector2ViewRectTransformAnchoredPosition/></Image>",
                new Vector2(1, 5),
                "AnchoredPosition",
                "<1, 5>"
            },
            {
                "<SpriteRenderer><Vector2ViewTransformPosition/></SpriteRenderer>",
                new Vector2(1, 5),
                "Position",
                "<1, 5, 0>"
            },
            {
                "<SpriteRenderer><Vector3ViewTransformLocalPosition/></SpriteRenderer>",
                new Vector3(1, 5, 2),
                "LocalPosition",
                "<1, 5, 2>"
            },
            {
                "<SpriteRenderer><Vector3ViewTransformRotation/></SpriteRenderer>",
                new Vector3(0, 0, 30),
                "LocalEulerAngles.Z",
                "30"
            },
            {
                """<Image><StringToSetScaleView><floatDictionary useFallbackObject="true" fallbackObject="2"/></StringToSetScaleView></Image>""",
                "any",
                "LocalScale",
                "<2, 2, 2>"
            },
            {
                """<Image scale="2"><StringToMultiplyScaleView><floatDictionary useFallbackObject="true" fallbackObject="1.5"/></StringToMultiplyScaleView></Image>""",
                "any",
                "LocalScale.X",
                "3"
            },
        };

    /// <summary>
    /// The columns are the views inside a Text, the value for the first of them, and the text at
    /// the end of the chain. -3.5 rounds away from zero to -4. 2 is smaller than 3, so "Set 9"
    /// applies. The modification adds per axis: (3, -4) + (1, 2) = (4, -2). The direction (0, -1)
    /// is an angle of -90 degrees. A cone has no circle radius and gives 0. A format without an
    /// argument drops its {0}, and a name made of tags alone counts as unknown.
    /// </summary>
    public static TheoryData<string, object, string> Converters =>
        new()
        {
            { """<FloatToIntView conversionType="Round"/><IntViewNumber/>""", -3.5f, "-4" },
            {
                """<IntConditionalModificationView conditionType="SmallerThan" otherValue="3" trueModifications="Set 9"/><IntViewNumber/>""",
                2,
                "9"
            },
            {
                """<FloatSignToStringViewFormat negative="less{0}"/><StringViewPanelLabel doNotModifyEmptyString="false"/>""",
                -1f,
                "less"
            },
            { """<Shape2DToFloatView valueType="CircleRadius"/><FloatViewNumber/>""", Shape2D.Circle(default, 2), "2" },
            {
                """<Shape2DToFloatView valueType="CircleRadius"/><FloatViewNumber/>""",
                Shape2D.Cone(default, 2, 0, 90),
                "0"
            },
            {
                """<Int2ToStringView><modifications><item type="Add" value="1,2"/></modifications></Int2ToStringView><StringViewPanelLabel/>""",
                new Int2(3, -4),
                "x:4, y:-2%"
            },
            { "<LongToRealTimeSpanTextView/>", long.MaxValue, "0s" },
            { "<IntMaxView/><IntViewNumber/>", 5, "5" },
            { "<Int2ToStringView/><StringViewPanelLabel/>", new Int2(3, -4), "x:3, y:-4%" },
            { "<Vector2ViewDirectionToAngle/><FloatViewNumber/>", new Vector2(0, -1), "-90" },
            {
                """<BoolToStringViewFormat true="on {0}"/><StringViewPanelLabel doNotModifyEmptyString="false"/>""",
                true,
                "on "
            },
            {
                """<StringViewStringViewFormat/><StringViewPanelLabel doNotModifyEmptyString="false"/>""",
                "Lv. {0}",
                "Lv. "
            },
            { "<StringViewPlayerDisplayName/><StringViewPanelLabel/>", "<VIP></VIP>", "Nobody" },
            {
                """<StringViewPanelLabelLocalizedPlaceholder localizationTerm="Test_Hello" placeholder="NAME"/>""",
                "Bob",
                "Hello Bob"
            },
            {
                """<StringToIntView><intDictionary><pairs><item key="Wood" value="7"/></pairs></intDictionary></StringToIntView><IntViewNumber/>""",
                "Wood",
                "7"
            },
            {
                """<StringViewDictionaryToStringView><dictionary><pairs><item key="a" value="b"/></pairs></dictionary></StringViewDictionaryToStringView><StringViewPanelLabel/>""",
                "a",
                "b"
            },
            {
                """<TemplateIdToStringView/><StringViewWorldLabel modifications="TemplateIdItem"/>""",
                new TemplateId("json/misc/Misc"),
                "Misc"
            },
        };

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The rows hold objects such as Material and Vector3, so they are read when the test runs and
    /// not while tests are being discovered.
    /// </summary>
    [Theory]
    [MemberData(nameof(Sinks), DisableDiscoveryEnumeration = true)]
    public void ASinkWritesIntoItsTarget(string xml, object value, string property, string shown)
    {
        var owner = Feed(xml, value);

        // The first part of the path is matched against the end of a component's type name. Views
        // are left out, because a name such as BoolViewPauseAnimator also ends in Animator and
        // could be taken for the target.
        var path = property.Split('.');
        object? at = owner
            .Behaviours.Where(behaviour => behaviour is not ViewScenic)
            .FirstOrDefault(behaviour => behaviour.GetType().Name.EndsWith(path[0], StringComparison.Ordinal));
        // When a component was found, its name is used up and the walk starts at the second part.
        // Otherwise the whole path belongs to the transform, as with "LocalScale".
        foreach (var name in at is null ? path : path[1..])
        {
            at ??= owner.Transform;
            // Members are looked up by name, first as a property and then as a field, since
            // components expose both. A misspelt name in a row ends here in a
            // NullReferenceException.
            at = at.GetType().GetProperty(name)?.GetValue(at) ?? at.GetType().GetField(name)!.GetValue(at);
        }
        // A single float is rounded to three places, because angles come back from a rotation with
        // small errors. The invariant culture keeps the decimal point the same on every machine;
        // vectors are written as they are, for example <1, 3, 1>.
        Assert.Equal(
            shown,
            Convert.ToString(at is float number ? MathF.Round(number, 3) : at, CultureInfo.InvariantCulture)
        );
    }

    [Theory]
    [MemberData(nameof(Converters), DisableDiscoveryEnumeration = true)]
    public void AConverterFeedsTheNextView(string views, object value, string text)
    {
        // The terms must be known before the views are fed, since the text is made at that moment.
        // "Nobody" serves the row with the empty name, and NAME in the second term is the
        // placeholder that "Bob" replaces.
        Localization.AddSource("en", [new("text_name_unknown", "Nobody"), new("Test_Hello", "Hello NAME")]);

        Assert.Equal(text, ViewStage.TextsOf(Feed($"<Text>{views}</Text>", value).Transform));
    }

    /// <summary>
    /// The object is inactive when the value arrives, so the view has to keep it until the animator
    /// wakes. All kinds are read as a float: an int 3 is held as 3, and true or a set trigger as 1.
    /// </summary>
    [Theory]
    [InlineData("IntViewAnimatorParameter", 3, 3)]
    [InlineData("FloatViewAnimatorParameter", 0.5f, 0.5f)]
    [InlineData("BoolViewAnimatorParameter", true, 1)]
    [InlineData("BoolViewTriggerAnimatorParameter", true, 1)]
    public void AnAnimatorThatStillSleepsGetsItsParameter(string view, object value, float held)
    {
        var owner = Feed($"""<Image active="false"><{view} parameterName="P"/><Animator/></Image>""", value);
        owner.SetActive(true);

        Assert.Equal(held, owner.Get<Animator>()!.GetFloat("P"));
    }

    [Fact]
    public void AParameterThatWaitedDoesNotComeBackOverANewerOne()
    {
        var owner = Feed(
            """<Image active="false"><Vector2ViewAnimatorParameterFloats xParameterName="X" yParameterName="Y"/><Animator/></Image>""",
            new Vector2(1, 2)
        );
        var animator = owner.Get<Animator>()!;
        // The value has been set on the view but not yet on the sleeping animator, which still has
        // 0.
        Assert.Equal(0, animator.GetFloat("Y"));
        owner.SetActive(true);
        Assert.Equal(2, animator.GetFloat("Y"));

        // The animator is awake now and takes (3, 4) directly. If the waiting pair (1, 2) were not
        // dropped after its first use, the next waking would write it again over the newer one.
        owner.Get<Vector2View>()!.RawValue = new(3, 4);
        owner.SetActive(false);
        owner.SetActive(true);

        Assert.Equal((3, 4), (animator.GetFloat("X"), animator.GetFloat("Y")));
    }

    /// <summary>
    /// The clip does not play by itself here, so the sprite that is checked at the end can only
    /// come from the animation view.
    /// </summary>
    [Fact]
    public void ARendererGetsItsShaderValuesAndItsPose()
    {
        var renderer = stage.Load<SpriteRenderer>(
            """
            <SpriteRenderer>
              <FloatViewMaterialProperty floatPropertyName="F"/><ColorViewMaterialProperty colorPropertyName="C"/>
              <BoolMaterialBlockForConsumableRangeView/>
              <FloatViewAnimation/><ClipPlayer clip="effect/fire" playsOnEnable="false"/>
            </SpriteRenderer>
            """
        );
        var (block, clip) = (renderer.Block, renderer.Get<ClipPlayer>()!.Clip!);
        // One and a half frame lengths lie in the middle of the second frame, index 1, well away
        // from either border.
        var second = clip.FrameSeconds * 1.5f;

        // One call feeds both float views on the object: the shader property F and the animation
        // receive the same number of seconds.
        new FloatsView { floatViews = renderer.SceneObject.GetAll<FloatView>([]) }.ForEach(second);
        renderer.Get<ColorView>()!.RawValue = Color.White;
        renderer.Get<BoolView>()!.RawValue = true;

        // A block has no bool, so true is stored as the int 1.
        Assert.Equal(
            (second, Color.White, 1),
            (block.GetFloat("F"), block.GetColor("C"), block.GetInt("_InConsumableRange"))
        );
        Assert.Same(clip.Frames[1], renderer.Sprite);
    }

    /// <summary>
    /// The int row passes on the modified value, 3 + 1 = 4, and the text row the formatted one, "b"
    /// in "a{0}" giving "ab". The float row ignores its modification.
    /// </summary>
    [Theory]
    [InlineData("""IntViewStateGraphVariable modifications="Add 1" """, 3, 4)]
    [InlineData("""FloatViewStateGraphVariable modifications="Add 1" """, 3f, 3f)] // the raw value
    [InlineData("""BoolViewStateGraphVariable sendFSMVariableUpdateEvent="true" """, true, true)]
    [InlineData("""StringViewStateGraphVariable format="a{0}" """, "b", "ab")]
    public void AStateGraphGetsItsVariable(string view, object value, object held)
    {
        // A row's text holds the view's name together with its attributes and is placed inside the
        // opening angle bracket as a whole.
        var owner = Feed($"""<Image><{view} parameterName="P"/><StateGraphFSM/></Image>""", value);

        Assert.Equal(held, owner.Get<StateGraphFSM>()!.Variables.Get<object>("P"));
    }

    [Fact]
    public void ATriggerReachesEachView()
    {
        var view = stage.Load<TriggerViewAnimatorParameter>(
            """<Image><TriggerViewAnimatorParameter parameterName="P"/><Animator/></Image>"""
        );
        // The two views react in different ways, one by setting a trigger on the animator and one
        // by moving a camera. The collection has to call each once.
        TriggerViews views = new() { Views = { view, view.SceneObject.Add<TriggerViewCameraMovement>() } };

        views.Trigger();

        // A trigger that no transition has used up reads as 1. The camera view is checked only by
        // its count.
        Assert.Equal((1, 1), (view.Animator.GetFloat("P"), views.Views[1].TriggerCount));
    }

    /// <summary>
    /// The operation asks whether the first is at least the second, and invert turns the answer
    /// round, so the result is true just when the first is smaller.
    /// </summary>
    [Fact]
    public void TwoNumbersAreComparedAndRelated()
    {
        var compared = stage.Load<IntCombinedViews>(
            """<IntCombinedViews operation="FirstGreaterOrEqualsThanSecond" invert="true"><IntFirstArgumentView/><IntSecondArgumentView/><IntRelativeAmountView/><IntRelativeMaxView/><IntRelativeResultView/></IntCombinedViews>"""
        );
        var share = compared.Get<IntRelativeResultView>()!.floatViews;

        // The second number and the maximum are still 0. 3 >= 0 holds, which inverts to false, and
        // the share with a maximum of 0 is given as 0 instead of a division by zero.
        compared.Get<IntFirstArgumentView>()!.RawValue = compared.Get<IntRelativeAmountView>()!.RawValue = 3;
        Assert.Equal((false, 0), (compared.resultViews.Value, share.Value));

        // Now 3 >= 4 fails and inverts to true, and the share is 3 / 4 = 0.75. Changing either
        // side is enough to have both results worked out again.
        compared.Get<IntSecondArgumentView>()!.RawValue = compared.Get<IntRelativeMaxView>()!.RawValue = 4;
        Assert.Equal((true, 0.75f), (compared.resultViews.Value, share.Value));
    }

    [Fact]
    public void AFadeRefusesThePointerAtOnceAndTurnsRoundWhereItIs()
    {
        var fade = stage.Load<CanvasGroupFade>("<Image><CanvasGroup/><CanvasGroupFade/></Image>");

        // The pointer is refused when the call returns, before any frame has changed the alpha.
        fade.FadeOut(1);
        Assert.False(fade.CanvasGroup.BlocksRays);
        stage.RunUntil(() => fade.TimeLeft <= 0.5f);
        // Turning round halfway must start from the alpha reached so far, about 0.5, and not jump
        // to 0. The tolerance allows for the length of one frame beyond the half second.
        fade.FadeIn(1);
        Assert.Equal(0.5f, fade.StartAlpha, 0.05f);
        stage.RunUntil(() => fade.TimeLeft <= 0);
        Assert.Equal(1, fade.CanvasGroup.Alpha);

        // A fade that takes no time makes no step.
        fade.FadeOut(0);
        stage.Run();
        // The pointer flag is set by the call and the alpha only by the steps, so here the group
        // stays fully visible but no longer blocks rays.
        Assert.Equal((1, false), (fade.CanvasGroup.Alpha, fade.CanvasGroup.BlocksRays));
    }

    [Fact]
    public void ASelectorShowsItsLatestKeyAndHidesForAMissingOne()
    {
        var selector = stage.Load<StringViewImageSpriteSelector>(
            """<Image size="20"><StringViewImageSpriteSelector><iconDictionary><pairs><item key="a" value="icon/wood"/><item key="b" value="icon/gem"/></pairs></iconDictionary></StringViewImageSpriteSelector></Image>"""
        );

        selector.RawValue = "a";
        // The second key is set while the first load may still be running. Whichever load ends
        // last, the icon of "b" must win, and the three extra frames leave time for a late "a" to
        // do harm.
        selector.RawValue = "b";
        stage.RunUntil(() => selector.Image.Sprite is not null);
        stage.Run(3);
        Assert.Equal(("icon/gem", true), (selector.Image.Sprite?.Name, selector.Image.Enabled));
        // By default the image takes the size of its sprite, so the 20 from the markup is gone.
        Assert.NotEqual(20, selector.Image.RectTransform.Rect.Width);

        // The flag is read when the icon is applied, so the update has to be forced. The width
        // then returns to 20, which means the selector remembers the size from before.
        selector.UseSpriteSize = false;
        selector.ForceUpdate();
        stage.RunUntil(() => selector.Image.RectTransform.Rect.Width == 20);

        // No icon at all empties the image and drops the handle but leaves the image enabled, with
        // a warning. A key that the table lacks, as below, disables the image instead.
        selector.SetIcon(null);
        Assert.Equal((null, null, true), (selector.Image.Sprite, selector.BundleHandle, selector.Image.Enabled));
        Assert.StartsWith("iconId is null", Assert.Single(stage.Host.Log.Warnings).Message);

        selector.RawValue = "c";
        Assert.False(selector.Image.Enabled);
    }

    [Fact]
    public void ASpawnerSaysOnceThatItsAssetIsMissing()
    {
        var spawner = New<CountingSpawner>();
        (spawner.ObjectId, spawner.despawnType) = ("Templates/Nothing", DespawnType.DespawnOnFalse);

        // There is no template at this path, so the load ends without a result and the spawner
        // logs that it has nothing to spawn.
        spawner.RawValue = true;
        stage.RunUntil(() => stage.Host.Log.Errors.Any(error => error.Message.Contains("nothing to spawn")));
        // The errors logged so far are accepted as they are. One that is logged during the ten
        // frames below is not included in this number.
        stage.ExpectedErrors = stage.Host.Log.Errors.Count;
        stage.Run(10);
        // A second answer would mean that the spawner had asked again for an asset that is
        // missing.
        Assert.Equal(1, spawner.Answers);
    }

    [Fact]
    public void ASpawnerForgetsWhatSomebodyElseGaveBack()
    {
        var spawner = stage.Load<BoolViewSpawnPoolableObject>(
            """<BoolViewSpawnPoolableObject spawnType="TransformChild" despawnType="DespawnOnFalse"><StringViewSetSpawnPoolableObjectId/></BoolViewSpawnPoolableObject>"""
        );
        var path = spawner.Get<StringView>()!;
        // The switch is on before a path is known. The object appears only once the second view
        // supplies the path, so either order must work.
        spawner.RawValue = true;
        path.RawValue = "Templates/Menu/IncomeInfoView";
        stage.RunUntil(() => spawner.Transform.ChildCount == 1);

        // Neither of the two calls touches the object that is there.
        spawner.ReturnAll();
        path.RawValue = "Templates/Menu/CardInfoView";
        stage.Run(3);
        // The object goes back to the pool behind the spawner's back. The spawner has to notice
        // this, or it would believe that its place is still taken and never show the new path.
        PoolRefactoringHelper.Return(spawner.GetInChildren<IncomeInfoView>()!.SceneObject);

        // Only now is the path that was set above used: the update finds no object and spawns the
        // CardInfoView.
        spawner.UpdateValue();
        stage.RunUntil(() => spawner.GetInChildren<CardInfoView>() is not null);
        // Only the spawner component is destroyed, not its object, so the children can still be
        // counted through the other view. The spawned object must be gone with its spawner.
        EngineObject.DestroyNow(spawner);
        stage.Run(2);
        Assert.Equal(0, path.Transform.ChildCount);
    }

    [Fact]
    public void ASpawnedObjectGetsEachValueAndItsNameUntilItGoesBack()
    {
        var spawner = stage.Load<BoolViewSpawnPoolableObjectWithView>(
            """<BoolViewSpawnPoolableObjectWithView objectId="Templates/Menu/IncomeInfoView" spawnType="TransformChild" despawnType="DespawnOnFalse" onViewValueChanged="UpdateSpawnedSceneObjectViews" setName="true" nameToSet="Gain"><ObjectViewSpawnPoolableObjectView/></BoolViewSpawnPoolableObjectWithView>"""
        );
        var source = spawner.Get<ObjectView>()!;

        spawner.RawValue = true;
        // The value is set while the object is still being loaded, so the spawner has to hand it
        // over on arrival. The next value, 4, reaches the present object at once, without a frame.
        source.RawValue = new IncomeInfo { amount = 3 };
        stage.RunUntil(() => spawner.GetInChildren<IncomeInfoView>()?.RawValue.amount == 3);
        var item = spawner.GetInChildren<IncomeInfoView>()!;
        source.RawValue = new IncomeInfo { amount = 4 };
        Assert.Equal((4, "Gain"), (item.RawValue.amount, item.Name));

        // Going back to the pool must undo the name, or the next user of the pooled object would
        // find it called "Gain".
        spawner.RawValue = false;
        Assert.NotEqual("Gain", item.Name);
    }

    /// <summary>
    /// The first view takes the text as the path itself. The second looks it up as a key and passes
    /// the loaded template to a view that makes the copy. Clearing has to remove the object in both
    /// cases.
    /// </summary>
    [Theory]
    [InlineData(
        """<StringViewSpawnPoolableObject spawnType="TransformChild" despawnType="DespawnOnFalse"/>""",
        "Templates/Menu/IncomeInfoView"
    )]
    [InlineData(
        """<StringViewMouldSelector><dictionary><pairs><item key="a" value="Templates/Menu/IncomeInfoView"/></pairs></dictionary><SceneObjectViewInstantiateObject/></StringViewMouldSelector>""",
        "a"
    )]
    public void ATextPlacesAnObjectUntilItIsCleared(string xml, string text)
    {
        var view = stage.Load<StringView>(xml);

        view.RawValue = text;
        stage.RunUntil(() => view.GetInChildren<IncomeInfoView>() is not null);
        view.Clear();
        // The child is taken away over the next frames, so the count is read after two of them.
        stage.Run(2);

        Assert.Equal(0, view.Transform.ChildCount);
    }

    [Fact]
    public void ALoadedTemplateIsAnnouncedOrKeptAsOneCopy()
    {
        var copies = stage.Load<AsyncSceneObjectViewInstantiate>(
            "<AsyncSceneObjectViewInstantiate><AsyncSceneObjectViewLoad/></AsyncSceneObjectViewInstantiate>"
        );
        var announcer = copies.Get<AsyncSceneObjectViewLoad>()!;
        Template? announced = null;
        announcer.SceneObjectChanged.Add(template => announced = template);

        copies.Load(AssetPath.FromPath("Templates/Menu/CostInfoView"));
        // The second request follows before the first can finish. A single copy may remain, and it
        // must be the one of the later template.
        copies.Load(AssetPath.FromPath("Templates/Menu/IncomeInfoView"));
        // The other view on this object is given the same path. It makes no copy and only reports
        // the loaded template through SceneObjectChanged, so the child count below stays 1.
        announcer.RawValue = copies.RawValue;
        stage.RunUntil(() => announced is not null);
        stage.Run(2);

        Assert.Equal(1, copies.Transform.ChildCount);
        Assert.NotNull(copies.Instance!.Get<IncomeInfoView>());
    }

    /// <summary>
    /// Most numbers arrive unchanged, but the direction 90 becomes 270 in the fog's measure, and
    /// the bar holds whole numbers, so 2.5 is stored as 2. The five fog views ask for one update
    /// each, which makes Updates 5; the two map views use methods of their own and do not add to
    /// it.
    /// </summary>
    [Fact]
    public void TheFogAndABarGetTheirNumbersInTheirOwnMeasure()
    {
        SceneObject owner = new("Unit");
        var unit = owner.Add<Unit>();

        owner.Add<FloatViewFogUnitDirection>().RawValue = 90;
        owner.Add<FloatViewFogUnitAngle>().RawValue = 40;
        owner.Add<FloatViewFogUnitRadius>().RawValue = 3;
        owner.Add<FloatViewFogUnitBrightness>().RawValue = 1;
        owner.Add<Vector2ViewFogUnitPosition>().RawValue = Vector2.One;
        owner.Add<FloatViewAreaMapUnitRadius>().RawValue = 4;
        owner.Add<Vector2ViewAreaMapUnitPosition>().RawValue = Vector2.One;
        owner.Add<EnergyBarFloatView>().RawValue = 2.5f;

        Assert.Equal((270, 40, 3, 1, 5), (unit.Direction, unit.Angle, unit.Radius, unit.Brightness, unit.Updates));
        Assert.Equal((2, new Vector3(1, 1, 4)), (unit.ValueCurrent, unit.Circle));
    }

    [Fact]
    public void PlaceholdersAreFilledByOtherViews()
    {
        var text = stage.Load<StringFormatView>(
            """<Text><StringViewPanelLabel/><StringFormatView/><StringSetFormatView key="NAME"/></Text>"""
        );

        text.RawValue = "Hello NAME";
        text.Get<StringSetFormatView>()!.RawValue = "Bob";
        // Resetting the placeholder does not bring NAME back into the text that is already
        // displayed.
        text.ResetString("NAME");

        Assert.Equal("Hello Bob", ViewStage.TextsOf(text));
    }

    /// <summary>
    /// Loading by the interface gives the first value view in the markup, so the order of views in
    /// a row decides which one is fed. The value travels as an object, and the rows therefore write
    /// 3f for a float view and 3 for an int view.
    /// </summary>
    SceneObject Feed(string xml, object value)
    {
        var view = stage.Load<IValueView>(xml);
        view.SetT(value);
        return ((DioramaBehaviour)view).SceneObject;
    }

    sealed class CountingSpawner : BoolViewSpawnPoolableObject
    {
        public int Answers { get; private set; }

        public override void OnReady(IAsyncResult<SceneObject> result)
        {
            // Counted before the base class acts, so an answer is recorded even if handling it
            // fails.
            Answers++;
            base.OnReady(result);
        }
    }

    /// <summary>
    /// Plays the fog unit, the map unit and the energy bar at once, so that one object can receive
    /// what all these views send. Its methods only record the calls.
    /// </summary>
    sealed class Unit : DioramaBehaviour, IFogUnit, IAreaMapUnit, IEnergyBar
    {
        public float Angle { get; set; }
        public float Brightness { get; set; }
        public float Direction { get; set; }
        public float Radius { get; set; }
        public int ValueCurrent { get; set; }
        public int ValueMin { get; set; }
        public int ValueMax { get; set; }
        public int Updates { get; private set; }
        public Vector3 Circle { get; private set; }

        public void UpdateUnit() => Updates++;

        /// <summary>
        /// Radius and position arrive separately and share one vector, with the radius in Z. Each
        /// method keeps the other's part, so the order of the two calls does not matter.
        /// </summary>
        public void UpdateRadius(float radius) => Circle = Circle with { Z = radius };

        public void UpdatePosition(Vector2 position) => Circle = new(position, Circle.Z);
    }
}
