using Tamberlow.Core;
using Tamberlow.Engine;

if (!PackStore.Open())
{
    Log.Error("The game's content is missing. \"dotnet run --project tools/Packer\" makes it anew in the folder packs.");
    return 1;
}
L10N.ReloadLang();
Assets.Prepare("atlas/MapObject/title", "atlas/UI/Atlas_Merged");
if (!GameWindow.Open("Tamberlow"))
    return 1;
Scene.Load("Login");
GameWindow.Run();
return 0;
