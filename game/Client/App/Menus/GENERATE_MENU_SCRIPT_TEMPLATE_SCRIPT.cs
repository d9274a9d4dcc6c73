namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a new menu is copied from.</summary>
public sealed class GENERATE_MENU_SCRIPT_TEMPLATE_SCRIPT : TitledMenu<GENERATE_MENU_SCRIPT_TEMPLATEArgs>;
