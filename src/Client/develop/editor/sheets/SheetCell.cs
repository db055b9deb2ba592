using System.Globalization;

namespace FleetClient;

/// <summary>What stands in a cell: a text, a number or a truth. Dates are numbers.</summary>
public sealed record SheetCell(object Value)
{
    public override string ToString() => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";
}
