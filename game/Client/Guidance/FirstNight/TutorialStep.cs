/*
 * Numbers the steps of the first night's lesson from 0 to 15 without gaps.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum TutorialStep
{
    /// <summary>
    /// Being zero, this is also the value of a TutorialStep field that nobody has set.
    /// </summary>
    RevuIntroductionSequence = 0,
    SwipeSurvivor = 1,
    KillFirstWave = 2,
    TriggerSecondWave = 3,
    SecondWaveSequence = 4,
    SwipeSurvivorBack = 5,
    ExplainFOWSequence = 6,
    KillSecondWave = 7,
    KilledSecondWaveSequence = 8,
    TriggerThirdWave = 9,
    SwipeSurvivorToTower = 10,
    KillThirdWave = 11,
    TriggerFourthWave = 12,
    FourthWaveSequence = 13,
    KillFourthWave = 14,
    FinishFirstNight = 15,
}
