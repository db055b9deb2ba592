namespace FleetClient;

/// <summary>
/// Exports a class with all its public members, or an enum, to scripts under its own name. Scripts can't access anything
/// else.
/// </summary>
/// <remarks>
/// <code>
/// local panel = UIManagerBase.Instance:Open(4)           -- static members and methods
/// panel.UIState = UIState.Show                           -- properties, fields and enumerations
/// ui.BtnFight:AddClicked(function() ... end)             -- an event "Clicked"; RemoveClicked takes the same function
/// local found, hit = LuaCallOverrideLose.Raycast(ray, 9) -- values of "out" parameters follow the result
/// </code>
/// </remarks>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Enum | AttributeTargets.Interface)]
public sealed class ScriptedAttribute : Attribute;
