using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="Dropdown"/>. Panel templates refer to it by this class name.</summary>
[Scripted]
public class DropdownCus : Dropdown;
