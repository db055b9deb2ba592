using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own drop-down list.</summary>
[Scripted]
public class DropdownCus : Dropdown;
