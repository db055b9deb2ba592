using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>
/// Source generator for the Lua bindings: a C function for each member exported to scripts, the C# side of script ports,
/// and readers for script rows. Also lists the classes that are looked up at run time. Processes the whole assembly each
/// time, because exporting a class changes the member lists of its subclasses.
/// </summary>
[Generator(LanguageNames.CSharp)]
public sealed class BindingsGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context) =>
        context.RegisterSourceOutput(context.CompilationProvider, Write);

    private static void Write(SourceProductionContext output, Compilation compilation)
    {
        var markedTypes = new MarkedTypes(compilation);
        foreach (var row in markedTypes.Rows)
        {
            output.AddSource($"{Names.ToIdentifier(row)}.Row.g.cs", RowWriter.Write(row));
        }

        foreach (var port in markedTypes.Ports)
        {
            output.AddSource($"{Names.ToIdentifier(port)}.Port.g.cs", PortWriter.Write(port));
        }

        foreach (var exportedType in markedTypes.ExportedTypes)
        {
            var members = new MemberList(exportedType, markedTypes);
            members.ReportMissing(output);
            output.AddSource(
                $"{Names.ToIdentifier(exportedType.Type)}.Offer.g.cs", new ExportWriter(exportedType.Type, members).Write());
        }

        if (markedTypes.ExportedTypes.Count > 0 || markedTypes.Ports.Count > 0)
        {
            output.AddSource("Offers.g.cs", ListWriter.Write(markedTypes, compilation.AssemblyName ?? ""));
        }

        var lists = new ClassLists(compilation);
        if (lists.HasLists)
        {
            output.AddSource("ClassLists.g.cs", lists.Write());
        }
    }
}
