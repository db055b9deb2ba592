namespace FleetClient.ContentBuilder;

/// <summary>Something wrong in a source, printed in the form that editors and terminals turn into a link.</summary>
public sealed record Mistake(string File, int Line, string Text)
{
    public override string ToString() => $"{Path.GetRelativePath(".", File)}:{Line}: {Text}";
}
