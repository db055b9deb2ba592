using FleetClient.Gallery;
using FleetEngine;

if (GalleryOptions.Read(args) is not { } options)
{
    Console.Error.WriteLine(GalleryOptions.Usage);
    return 2;
}

var folders = Folders.ForProduct("FleetClient.Gallery", AppContext.BaseDirectory);
using var engine = new EngineHost(new EngineServices { Folders = folders, ProductName = "FleetClient gallery" });
var pages = new SceneObject("Gallery").AddComponent<GalleryPages>();
if (options.List)
{
    foreach (var page in pages.All)
    {
        Console.WriteLine(page.Title);
    }

    return 0;
}

if (options.Page is { } wanted && pages.Find(wanted) is not { })
{
    Console.Error.WriteLine($"No page begins with '{wanted}'. --list prints them all.");
    return 2;
}

if (options.Page is { } title)
{
    pages.Show(pages.Find(title)!);
}
else
{
    pages.Step(0);
}

engine.RunRealTime(options.Seconds);
return 0;
