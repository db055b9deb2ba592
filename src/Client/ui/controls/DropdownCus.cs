using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own drop-down list.</summary>
public class DropdownCus : Dropdown;
