namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. GlobalApplicationComponentsLookup has them all.

[ComponentOrder(
    """
        Dependency
        Destroy
        """
)]
public sealed partial class GlobalApplicationAttribute;
