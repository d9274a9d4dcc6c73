namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. InputComponentsLookup has them all.

[ComponentOrder(
    """
        Dependency
        Destroy
        UIDependency
        CanFocusUnits
        FocusCoreEntity
        TouchTolerance
        DraggedEntityGridOffset
        ClientDeltaTime
        ClientTime
        ClientTimeScale
        MaxClientDeltaTime
        MaxTicksPerFrame
        RemainingSimulationTime
        TickCount
        TimePerTick
        SimulationDeltaTime
        SimulationTime
        SimulationTimeModifier
        SimulationTimeScale
        DeltaTime
        Time
        UTCSeconds
        Click
        Drag
        GameBoardTouch
        GameBoardTouchDrag
        GameBoardTouchEnd
        GameBoardTouchStart
        IgnoreGameBoardTouch
        LongTap
        PossibleTap
        Tap
        TapSettings
        TapTimeout
        DragConsumed
        TargetCoreEntity
        TargetUI
        CustomTouch
        Touch
        TouchDrag
        TouchEnd
        TouchStart
        WorldTouch
        WorldTouchDrag
        WorldTouchEnd
        WorldTouchStart
        LastUnitSpawnActionTime
        """
)]
public sealed partial class InputAttribute;
