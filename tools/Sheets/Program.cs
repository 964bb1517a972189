/*
 * Picks a job by the first argument and ends with 0, or with 2 and a usage line when nothing
 * matches. The two folder jobs return before the resources and the camera are made.
 */
using Zuno.Engine;
using Zuno.Sheets;

if (args is ["folder", var folder])
{
    PictureSheets.MakeSmall(folder);
    return 0;
}
if (args is ["beside", var to, .. { Length: > 0 } folders])
{
    PictureSheets.MakeBeside(to, folders);
    return 0;
}
if (args is not [("figures" or "costumes" or "effects" or "blocks") and var kind, ..])
{
    Console.Error.WriteLine("usage: tools/scripts/sheets figures|costumes|effects [NAMES], blocks, folder FOLDER, or beside RESULTS FOLDER …");
    return 2;
}

var resources = new BuiltinResources(BuiltinResources.FindFolder());
using var camera = new PictureCamera(2.5f);
var sheets = new SheetMaker(resources, camera);
switch (kind)
{
    case "figures":
        sheets.MakeFigures(args.Skip(1));
        break;
    case "costumes":
        sheets.MakeCostumes(args.Skip(1));
        break;
    case "blocks":
        BlockSheet.Make(resources);
        break;
    // Only "effects" is left here, as the pattern above lets no other kind through.
    default:
        sheets.MakeEffects(args.Skip(1));
        break;
}
return 0;
