/*
 * Draws a quick picture of the city's buildings, landmarks, slots and scaffolds whose sprite names
 * begin with a given text. Draw picks the matching ones, has Shoot build and photograph a model
 * for each, and sets the pictures in one row.
 */
using SkiaSharp;
using Tamberlow.Art;
using Tamberlow.Art.City;
using Tamberlow.Art.City.Buildings;

namespace Tamberlow.Packer;

/// <summary>Shows what stands in the city in a moment, where the whole pack takes minutes.</summary>
static class CitySheet
{
    /// <summary>All whose sprites' names begin so, side by side.</summary>
    public static SKImage Draw(string name)
    {
        // Catalogue keys lack the prefix that their sprites bear, so it is added before the names
        // are compared. The filter stands before Shoot, so nothing else is rendered. Case counts.
        SKBitmap[] pictures =
        [
            .. Catalogue.All.Select(look => KeyValuePair.Create($"building_{look.Key}", look.Value))
                .Concat(Landmarks.All).Concat(Slots.All).Concat(Scaffold.All)
                .Where(thing => thing.Key.StartsWith(name, StringComparison.Ordinal)).Select(thing => Shoot(thing.Value)),
        ];
        if (pictures.Length == 0)
            throw new ArgumentException($"Nothing in the city has a sprite whose name begins with {name}");
        var height = pictures.Max(picture => picture.Height);
        return Picture.Draw(pictures.Sum(picture => picture.Width), height, canvas =>
        {
            foreach (var picture in pictures)
            {
                // Pictures share their lower edge: one 200 high in a row 300 high starts at 100.
                // The shift after it moves the origin to where the next one begins.
                canvas.DrawBitmap(picture, 0, height - picture.Height, SKSamplingOptions.Default);
                canvas.Translate(picture.Width, 0);
            }
        });
    }

    static SKBitmap Shoot(Action<Model> build)
    {
        var model = new Model();
        build(model);
        return Camera.Shoot(Camera.Frame(model), 3, 48, new Look(model))[0];
    }
}
