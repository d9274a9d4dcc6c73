using System.Globalization;
using System.Text.RegularExpressions;

namespace DioramaEngine;

/// <summary>The states of an animator and the ways between them. The first state is where it starts.</summary>
public sealed class AnimatorController : DataAsset
{
    public List<AnimatorState> States { get; } = [];

    /// <summary>Ways out of every state but the one they lead to. They are tried before the state's own.</summary>
    public List<AnimatorTransition> Transitions { get; } = [];
}

[SceneData]
public sealed class AnimatorState
{
    public string Name { get; set; } = "";
    public AnimationClip? Clip { get; set; }

    /// <summary>
    /// In place of one clip, the name of eight in the atlas up to their direction. The parameters "DirX" and "DirZ"
    /// choose among them.
    /// </summary>
    public string? DirectionSet { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>Loops even a clip that doesn't by itself.</summary>
    public bool Loops { get; set; }
    public List<AnimatorTransition> Transitions { get; } = [];

    /// <summary>Each animator works with copies of its own.</summary>
    public List<StateBehaviour> Behaviours { get; } = [];

    internal int Hash => field == 0 ? field = Animator.Hash(Name) : field;
    AnimationClip?[] DirectedClips => field ??= new AnimationClip?[8];

    internal AnimationClip ClipTowards(int direction) =>
        DirectedClips[direction] ??= Sprites.GetClip($"{DirectionSet}/{direction}");
}

[SceneData]
public sealed class AnimatorTransition
{
    public string To { get; set; } = "";

    /// <summary>The tests that must hold. Without any, the transition is taken when the clip has ended.</summary>
    public AnimatorConditions? When { get; set; }

    /// <summary>The share of the clip that must be played first.</summary>
    public float? ExitTime { get; set; }

    internal int Target => field == 0 ? field = Animator.Hash(To) : field;
}

/// <summary>Tests of an animator's parameters that must all hold.</summary>
public sealed partial class AnimatorConditions
{
    AnimatorConditions(Test[] tests) => Tests = tests;

    internal Test[] Tests { get; }

    /// <summary>Reads tests such as "Open, !Busy, Level > 2, Kind == 1". A name alone is a flag or a trigger.</summary>
    public static AnimatorConditions Parse(string text) => new([.. text.Split(',').Select(ParseTest)]);

    static Test ParseTest(string text)
    {
        if (TestPattern().Match(text.Trim()) is not { Success: true, Groups: var parts })
            throw new FormatException($"'{text.Trim()}' is not a test such as Open, !Open or Level > 2.");

        var parameter = Animator.Hash(parts["name"].Value);
        return parts["sign"].Success
            ? new(parameter, parts["sign"].Value, float.Parse(parts["value"].Value, CultureInfo.InvariantCulture))
            : new(parameter, parts["not"].Success ? "==" : "!=", 0);
    }

    [GeneratedRegex(@"^(?:(?<not>!)?(?<name>\w+)|(?<name>\w+)\s*(?<sign>==|!=|<|>)\s*(?<value>-?[\d.]+))$")]
    private static partial Regex TestPattern();

    internal readonly record struct Test(int Parameter, string Sign, float Value)
    {
        public bool HoldsFor(float actual) =>
            Sign switch
            {
                "==" => actual == Value,
                "!=" => actual != Value,
                "<" => actual < Value,
                _ => actual > Value,
            };
    }
}

/// <summary>Code that belongs to a state of an animator.</summary>
[SceneData]
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator, AnimatorStateInfo state) { }

    public virtual void OnUpdate(Animator animator, AnimatorStateInfo state) { }

    public virtual void OnExit(Animator animator, AnimatorStateInfo state) { }

    internal StateBehaviour Copy() => (StateBehaviour)MemberwiseClone();
}

/// <summary>Where an animator stands. The whole part of the normalized time counts the rounds.</summary>
public readonly record struct AnimatorStateInfo(string Name, int Hash, float NormalizedTime, float Length, bool Loops);
