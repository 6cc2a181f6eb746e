/*
 * Lists the captains as finished Hero records, ready for the same portrait painter that serves the
 * heroes. FiguresKit.Build appends them to Heroes.All when it paints portraits, but writes only
 * the heroes to heroes.json, so a captain leaves pictures and no entry there. The static imports
 * let a row name its features without their types, which keeps a whole face on one line. The
 * helper below turns such a row into a Hero and derives the name of its sprite from the letter.
 */
using SkiaSharp;
using static Tamberlow.Art.Figures.Portraits.Beard;
using static Tamberlow.Art.Figures.Portraits.Culture;
using static Tamberlow.Art.Figures.Portraits.Face;
using static Tamberlow.Art.Figures.Portraits.Garb;
using static Tamberlow.Art.Figures.Portraits.Hair;
using static Tamberlow.Art.Figures.Portraits.Headgear;
using static Tamberlow.Art.Figures.Portraits.Mood;
using static Tamberlow.Art.Figures.Portraits.Nose;
using static Tamberlow.Art.Figures.Portraits.Sex;
using static Tamberlow.Art.Figures.Tint;

namespace Tamberlow.Art.Figures.Portraits;

/// <summary>Who leads the campaign's armies while their lord waits. The regions say by letter which of them they know.</summary>
public static class Captains
{
    /// <summary>
    /// Each letter from A to Z occurs once and has to stay unique, because the sprite and the path
    /// of the full picture are made from it: 'A' gives Captain_A and
    /// atlas/UnitPortrait/Captain_A_full.png. In each row the backdrop differs from the cloth, so
    /// the shoulders stand out from what lies behind them. The women are given Shaven, since a
    /// beard must be stated for everyone.
    /// </summary>
    public static readonly Hero[] All =
    [
        // The coasts
        Captain('A', Man, 38, Islander, Tan, Square, Broken, Dark, Curly, Raven, Full, Bare, Tunic, Brick, Fierce, Navy),
        Captain('B', Man, 54, Inland, Tan, Round, Broad, Hazel, Bald, Ashen, Stubble, Bare, Tunic, Navy, Stern, Sand),
        Captain('C', Man, 27, Islander, Brown, Lean, Aquiline, Dark, Cropped, Raven, Moustache, Hood, Tunic, Green, Proud, Brick),
        Captain('D', Woman, 33, Islander, Tan, Oval, Snub, Sea, Wavy, Copper, Shaven, Hood, Tunic, Saffron, Warm, Teal),
        Captain('E', Man, 45, Inland, Fair, Tall, Aquiline, Steel, Receding, Chestnut, Short, Galea, Plates, Red, Stern, Green),
        Captain('F', Man, 66, Islander, Fair, Lean, Broken, Sea, Loose, Snow, Flowing, Bare, Tunic, Teal, Weary, Wine),
        Captain('G', Man, 19, Inland, Fair, Heart, Snub, Moss, Fringe, Flaxen, Shaven, Bare, Tunic, Wine, Warm, Teal),
        Captain('H', Woman, 58, Islander, Tan, Round, Broad, Dark, Updo, Ashen, Shaven, Veil, Tunic, Brick, Stern, Sand),
        Captain('I', Woman, 40, Islander, Brown, Square, Aquiline, Hazel, Braids, Raven, Shaven, Bare, Tunic, Cream, Fierce, Navy),

        // The plains and the north
        Captain('J', Man, 34, Northern, Pale, Square, Broad, Steel, Braids, Copper, Full, Bare, Furs, Brick, Fierce, Green),
        Captain('K', Woman, 62, Northern, Fair, Round, Snub, Moss, Updo, Snow, Shaven, Hood, Furs, Wine, Warm, Navy),
        Captain('L', Man, 23, Northern, Pale, Lean, Straight, Sea, Loose, Flaxen, Stubble, Hood, Tunic, Navy, Calm, Brick),
        Captain('M', Man, 49, Inland, Tan, Tall, Broken, Hazel, Fringe, Chestnut, Moustache, Galea, Scales, Green, Proud, Wine),
        Captain('N', Man, 41, Northern, Fair, Round, Broken, Moss, Bald, Copper, Flowing, Bare, Furs, Saffron, Stern, Teal),
        Captain('O', Woman, 30, Inland, Fair, Lean, Straight, Hazel, Plait, Chestnut, Shaven, Galea, Plates, Teal, Stern, Brick),
        Captain('P', Man, 58, Northern, Pale, Oval, Broad, Steel, Receding, Ashen, Full, Hood, Furs, Navy, Weary, Sand),
        Captain('Q', Man, 29, Inland, Brown, Oval, Snub, Dark, Curly, Raven, Short, Bare, Plates, Wine, Warm, Green),
        Captain('R', Woman, 37, Northern, Pale, Square, Aquiline, Sea, Loose, Raven, Shaven, Bare, Furs, Green, Proud, Sand),

        // The south and the east
        Captain('S', Man, 36, Southern, Ebony, Square, Broad, Dark, Cropped, Raven, Full, Hood, Tunic, Saffron, Stern, Navy),
        Captain('T', Man, 51, Eastern, Tan, Tall, Aquiline, Hazel, Receding, Ashen, Moustache, Bare, Scales, Red, Proud, Teal),
        Captain('U', Woman, 28, Southern, Brown, Heart, Broad, Dark, Braids, Raven, Shaven, Hood, Tunic, Teal, Calm, Brick),
        Captain('V', Man, 24, Eastern, Brown, Oval, Straight, Dark, Curly, Raven, Stubble, Galea, Scales, Navy, Calm, Saffron),
        Captain('W', Woman, 47, Eastern, Tan, Lean, Aquiline, Moss, Wavy, Ashen, Shaven, Veil, Tunic, Wine, Stern, Green),
        Captain('X', Man, 63, Southern, Ebony, Lean, Broken, Dark, Bald, Snow, Short, Bare, Tunic, Cream, Weary, Wine),
        Captain('Y', Man, 42, Southern, Brown, Round, Broad, Hazel, Bald, Raven, Flowing, Bare, Plates, Brick, Fierce, Teal),
        Captain('Z', Man, 31, Eastern, Tan, Lean, Broken, Dark, Loose, Raven, Short, Hood, Scales, Purple, Fierce, Sand),
    ];

    /// <summary>
    /// The arguments go to Hero by position. Skin, eyes, hair, cloth and backdrop share the type
    /// SKColor, so two of them swapped would still compile and only show in the picture; the other
    /// features have types of their own and are checked. Sprite is set in the initialiser, and
    /// FiguresKit.Build uses it as the name of the face and, with _full added, of the full picture.
    /// </summary>
    static Hero Captain(char letter, Sex sex, int age, Culture culture, SKColor skin, Face face, Nose nose, SKColor eyes,
        Hair hair, SKColor hairColour, Beard beard, Headgear headgear, Garb garb, SKColor cloth, Mood mood, SKColor backdrop) =>
        new(letter, "", sex, age, culture, skin, face, nose, eyes, hair, hairColour, beard, headgear, garb, cloth, mood, backdrop)
        {
            Sprite = $"Captain_{letter}",
        };
}
