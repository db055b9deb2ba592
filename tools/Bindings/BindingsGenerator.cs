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
        var marked = new MarkedTypes(compilation);
        foreach (var row in marked.Rows)
        {
            output.AddSource($"{Names.Plain(row)}.Row.g.cs", RowWriter.Write(row));
        }

        foreach (var port in marked.Ports)
        {
            output.AddSource($"{Names.Plain(port)}.Port.g.cs", PortWriter.Write(port));
        }

        foreach (var offer in marked.Offers)
        {
            var members = new MemberList(offer, marked);
            members.ReportMissing(output);
            output.AddSource($"{Names.Plain(offer.Type)}.Offer.g.cs", new OfferWriter(offer.Type, members).Write());
        }

        if (marked.Offers.Count > 0 || marked.Ports.Count > 0)
        {
            output.AddSource("Offers.g.cs", ListWriter.Write(marked, compilation.AssemblyName ?? ""));
        }

        var lists = new ClassLists(compilation);
        if (lists.Any)
        {
            output.AddSource("ClassLists.g.cs", lists.Write());
        }
    }
}
