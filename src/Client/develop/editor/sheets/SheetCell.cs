using System.Globalization;

namespace FleetClient;

/// <summary>Content of a cell: a string, number or boolean. Dates are stored as numbers.</summary>
public sealed record SheetCell(object Value)
{
    public override string ToString() => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";
}
