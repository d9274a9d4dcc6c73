/*
 * Shows one rating bracket and marks whether it is the current one. UpdateViews joins two inputs:
 * the bracket set as RawValue, and currentRatingBracket, which arrives by listening. The listening
 * is a chain: OnEnable subscribes to the context, a change there names an entity, and that
 * entity's bracket state supplies the template id. OnDisable returns the handle and forgets the
 * id.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RatingBracketInfoView
    : ValueTypeView<RatingBracketInfo>,
        ICurrentRatingBracketContextStateListener,
        IRatingBracketStateListener
{
    public StringViews ratingTypeViews = new();
    public IntViews ratingRequirementViews = new();
    public IntViews ratingToViews = new();
    public StringViews ratingBracketTemplateIdViews = new();
    public StringViews leagueTemplateIdViews = new();
    public TemplateIdViews rewardLootTemplateIdViews = new();
    public BoolViews isCurrentRatingBracketViews = new();

    IListenerHandle? listener;
    TemplateId currentRatingBracket;

    // Clearing keeps the bracket, so the same one must be shown again afterwards.
    protected override bool UpdateOnEqualValue => true;

    public override void Clear() =>
        Views.Clear(
            ratingTypeViews,
            ratingRequirementViews,
            ratingToViews,
            ratingBracketTemplateIdViews,
            leagueTemplateIdViews,
            rewardLootTemplateIdViews,
            isCurrentRatingBracketViews
        );

    /// <summary>
    /// Moves the second listener to the newly named entity. Without a handle, as after OnDisable,
    /// this does nothing.
    /// </summary>
    public void CurrentRatingBracketChanged(MetaEntityId newValue) =>
        listener?.ReplaceRatingBracketStateListener(newValue, this);

    /// <summary>
    /// Leaves the old entity first, then takes the path of a removed bracket, so that the mark is
    /// worked out again.
    /// </summary>
    public void CurrentRatingBracketRemoved()
    {
        listener?.TryRemoveRatingBracketStateListener();
        RatingBracketRemoved();
    }

    public void RatingBracketChanged(TemplateId newValue, int newIndex)
    {
        currentRatingBracket = newValue;
        UpdateViews();
    }

    /// <summary>
    /// The index is not used by RatingBracketChanged, so 0 only fills the parameter.
    /// </summary>
    public void RatingBracketRemoved() => RatingBracketChanged(TemplateId.Empty, 0);

    public void UpdateViews()
    {
        var bracket = RawValue;
        ratingTypeViews.Value = bracket.requirement.type.ToString();
        ratingRequirementViews.Value = bracket.requirement.value;
        ratingBracketTemplateIdViews.Value = bracket.templateId.value;
        leagueTemplateIdViews.Value = bracket.leagueTemplateId.value;
        rewardLootTemplateIdViews.Value = bracket.completionRewardTemplateId;
        isCurrentRatingBracketViews.Value = currentRatingBracket == bracket.templateId;
        // Passed on as it stands: a next requirement of 400 shows 400, not 399.
        ratingToViews.Value = bracket.nextRequirement.value;
    }

    protected override void Show() => UpdateViews();

    protected override void OnEnable() =>
        ListenerHandles.Take(ref listener).ReplaceCurrentRatingBracketContextStateListener(this);

    protected override void OnDisable()
    {
        ListenerHandles.Return(ref listener);
        currentRatingBracket = TemplateId.Empty;
    }
}
