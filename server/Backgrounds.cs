namespace Server;

/// <summary>The pictures that hang behind the home screen, the town and the rooms, by their items.</summary>
sealed class Backgrounds
{
    public int Home { get; set; } = 32010000;
    public int Town { get; set; } = 32020000;
    public int Rooms { get; set; } = 32030000;

    public object Json => new { background_1 = Home, background_2 = Town, background_3 = Rooms };

    public void Hang(Item item)
    {
        switch (item.Sub)
        {
            case 3201: Home = item.Id; break;
            case 3202: Town = item.Id; break;
            case 3203: Rooms = item.Id; break;
        }
    }
}
