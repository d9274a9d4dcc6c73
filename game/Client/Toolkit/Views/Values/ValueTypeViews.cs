/*
 * Closes the generic fan-out over one view type and one value type at a time, so that other
 * classes can declare fields such as CostsViews or BoolViews. All behaviour comes from FanOut:
 * assigning Value hands it to each view, and Clear resets them.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// As TValue is a struct, Clear passes over missing views without logging, and the cleared value is
/// the struct's default, such as 0 or false.
/// </summary>
public class ValueTypeViews<TView, TValue> : FanOut<TView, TValue>
    where TView : ValueTypeView<TValue>
    where TValue : struct, IEquatable<TValue>;

public sealed class BoolViews : ValueTypeViews<BoolView, bool>;

public sealed class IntViews : ValueTypeViews<IntView, int>;

public sealed class LongViews : ValueTypeViews<LongView, long>;

public sealed class FloatViews : ValueTypeViews<FloatView, float>;

public sealed class Int2Views : ValueTypeViews<Int2View, Int2>;

public sealed class Vector2Views : ValueTypeViews<Vector2View, Vector2>;

public sealed class Vector3Views : ValueTypeViews<Vector3View, Vector3>;

public sealed class ColorViews : ValueTypeViews<ColorView, Color>;

public sealed class Shape2DViews : ValueTypeViews<Shape2DView, Shape2D>;

public sealed class GameTimeViews : ValueTypeViews<GameTimeView, GameTime>;

public sealed class TemplateIdViews : ValueTypeViews<TemplateIdView, TemplateId>;

public sealed class CostsViews : ValueTypeViews<CostsView, Costs>;

public sealed class IncomeViews : ValueTypeViews<IncomeView, Income>;

public sealed class CurrenciesViews : ValueTypeViews<CurrenciesView, CurrencyConfig>;

/// <summary>
/// For the three entity ids the view is an entity state view, which takes the id as its value.
/// </summary>
public sealed class CoreEntityIdViews : ValueTypeViews<CoreEntityStateView, CoreEntityId>;

public sealed class MetaEntityIdViews : ValueTypeViews<MetaEntityStateView, MetaEntityId>;

public sealed class UIEntityIdViews : ValueTypeViews<UIEntityStateView, UIEntityId>;
