namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list.

[ComponentOrder(
    """
        Dependency
        Destroy
        """
)]
public sealed partial class GlobalApplicationAttribute;
