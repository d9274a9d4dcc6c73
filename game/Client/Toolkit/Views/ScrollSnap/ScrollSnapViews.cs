/*
 * Supplies the scroll axis to the shared scroll-snap view base: the horizontal and vertical
 * classes answer only IsVertical, and the sealed MetaEntity variants inherit that answer
 * unchanged.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public class HorizontalGenericScrollRectScrollSnapView : GenericScrollRectScrollSnapViewBase
{
    protected override bool IsVertical => false;
}

public class VerticalGenericScrollRectScrollSnapView : GenericScrollRectScrollSnapViewBase
{
    protected override bool IsVertical => true;
}

public sealed class HorizontalMetaEntityGenericScrollRectScrollSnapView : HorizontalGenericScrollRectScrollSnapView;

public sealed class VerticalMetaEntityGenericScrollRectScrollSnapView : VerticalGenericScrollRectScrollSnapView;
