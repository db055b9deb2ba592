using FleetEngine;

namespace FleetClient;

/// <summary>Drop-down list used by all panels.</summary>
[Scripted]
public class DropdownCus : Dropdown;
