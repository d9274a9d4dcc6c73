/*
 * Stores player settings as entities whose kind, bool, float, int or string, follows from the key
 * component they carry. Beside the key stand a Save value and a Temp value of the same type, as
 * separate components, so one can be present or change without the other. Deleted and Dirty carry
 * no type and so fit all four kinds, while Loaded belongs to the whole context.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The four key types have separate primary indexes. The same string may therefore be a bool key
/// and an int key at once, but it may not name two bool settings.
/// </summary>
[PlayerSetting] public sealed class PlayerSettingsBoolKeyComponent : IComponent { [PrimaryEntityIndex] public string Value; }
[PlayerSetting] public sealed class PlayerSettingsBoolSaveComponent : IComponent { public bool Value; }
[PlayerSetting] public sealed class PlayerSettingsBoolTempComponent : IComponent { public bool Value; }
[PlayerSetting] public sealed class PlayerSettingsDeletedComponent : IComponent;
[PlayerSetting] public sealed class PlayerSettingsDirtyComponent : IComponent;
[PlayerSetting] public sealed class PlayerSettingsFloatKeyComponent : IComponent { [PrimaryEntityIndex] public string Value; }
[PlayerSetting] public sealed class PlayerSettingsFloatSaveComponent : IComponent { public float Value; }
[PlayerSetting] public sealed class PlayerSettingsFloatTempComponent : IComponent { public float Value; }
[PlayerSetting] public sealed class PlayerSettingsIntKeyComponent : IComponent { [PrimaryEntityIndex] public string Value; }
[PlayerSetting] public sealed class PlayerSettingsIntSaveComponent : IComponent { public int Value; }
[PlayerSetting] public sealed class PlayerSettingsIntTempComponent : IComponent { public int Value; }
[PlayerSetting, ContextComponent] public sealed class PlayerSettingsLoadedComponent : IComponent;
[PlayerSetting] public sealed class PlayerSettingsStringKeyComponent : IComponent { [PrimaryEntityIndex] public string Value; }
[PlayerSetting] public sealed class PlayerSettingsStringSaveComponent : IComponent { public string Value; }
[PlayerSetting] public sealed class PlayerSettingsStringTempComponent : IComponent { public string Value; }
