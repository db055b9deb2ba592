using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="RowLayout"/>. Panel templates refer to it by this class name.</summary>
[Scripted]
public class HorizontalLayoutGroupCus : RowLayout;
