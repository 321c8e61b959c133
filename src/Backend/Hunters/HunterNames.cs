namespace Vorniks.Backend;

/// <summary>
/// The hunters' names, which are two words long. The first 2,880 hunters have different names. None is longer than 18 letters, including
/// the mark.
/// </summary>
static class HunterNames
{
    /// <summary>
    /// The step from one hunter's name to the next. It has no common factor with the number of names, so no name is repeated until all have
    /// been used.
    /// </summary>
    const int Stride = 1031;

    static readonly string[] First =
    [
        "Auntie", "Baron", "Big", "Bingo", "Blip", "Bonk", "Boris", "Captain", "Chef", "Clara", "Cousin", "Dizzy", "Doc", "Dot", "Duke",
        "Edna", "Fizz", "Flo", "Fuzzy", "Gloop", "Granny", "Grumpy", "Gus", "Hilda", "Iggy", "Jolly", "Juno", "Kiki", "Lady", "Lefty",
        "Little", "Lucky", "Mabel", "Major", "Milo", "Mo", "Nana", "Nib", "Old", "Olga", "Otto", "Pip", "Polly", "Quick", "Rex", "Rusty",
        "Salty", "Sir", "Sleepy", "Soggy", "Suki", "Tilly", "Tiny", "Turbo", "Uncle", "Vera", "Wobbly", "Yuri", "Ziggy", "Zorbo",
    ];

    static readonly string[] Second =
    [
        "Anchovy", "Bagel", "Barnacle", "Biscuit", "Blaster", "Boots", "Bubbles", "Bucket", "Button", "Cabbage", "Crumb", "Custard",
        "Dumpling", "Fins", "Flipper", "Gherkin", "Gills", "Goggles", "Gravy", "Haddock", "Hiccup", "Kettle", "Kipper", "Mitten", "Muffin",
        "Noodle", "Nugget", "Pancake", "Pepper", "Pickle", "Plunger", "Pretzel", "Pudding", "Radish", "Rocket", "Sardine", "Slipper",
        "Snorkel", "Socks", "Spanner", "Splash", "Sprout", "Teapot", "Thunder", "Toast", "Turnip", "Waffle", "Whiskers",
    ];

    public static string Of(long seed, int number)
    {
        var count = First.Length * Second.Length;
        var index = (Dice.Of(seed).For("names").Between(0, count - 1) + (long)number * Stride) % count;
        return $"{First[index % First.Length]} {Second[index / First.Length]}";
    }
}
