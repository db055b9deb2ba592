using FleetEngine;

namespace FleetClient;

/// <summary>Drop-down list under the class name that panel templates use.</summary>
[Scripted]
public class DropdownCus : Dropdown;
