using FleetClient;
using FleetClient.Gallery;
using FleetEngine;
using FleetEngine.Desktop;
using vorpack;

const string ProductName = "FleetClient gallery";

if (args.Contains("--help"))
{
    Console.WriteLine(GalleryOptions.Usage);
    return 0;
}

if (GalleryOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(GalleryOptions.Usage);
    return 2;
}

var folders = Folders.CreateForProduct("FleetClient.Gallery", Folders.FindPackage());
EngineServices services;
try
{
    services = options.Headless || options.List
        ? new EngineServices { Folders = folders, ProductName = ProductName }
        : DesktopServices.Create(folders, ProductName);
    services.Window.Open();
}
catch (NoDisplayException error)
{
    Console.Error.WriteLine(error.Message);
    return 3;
}

using var engine = new EngineHost(services with
{
    FirstScene = null,
    StartHooks = [Define.RegisterAllLayers, BundleLibrary.Start],
});
var pages = new SceneObject("Gallery").AddComponent<GalleryPages>();
if (options.List)
{
    foreach (var page in pages.All)
    {
        Console.WriteLine(page.Title);
    }

    return 0;
}

if (options.Page is { } pageTitle && pages.Find(pageTitle) is not { })
{
    Console.Error.WriteLine($"No page begins with '{pageTitle}'. --list prints them all.");
    return 2;
}

// The engine's start hooks run in the first frame and close all open scenes, so run it before creating objects.
engine.RunFrames(1, 0);
GalleryMenu.Open(pages);
if (options.Page is { } title)
{
    pages.Show(pages.Find(title)!);
}
else
{
    pages.MoveBy(0);
}

engine.RunRealTime(options.Seconds);
if (options.Screenshot is { } screenshotFile)
{
    // At the end of a frame everything is drawn but not yet presented. Save it afterwards, because the frame only logs errors.
    Picture? screenshot = null;
    engine.AddSystem(FramePhase.EndOfFrame, () => screenshot = Graphics.ReadScreen());
    engine.RunFrames(1);
    screenshot?.Save(screenshotFile);
}

return 0;
