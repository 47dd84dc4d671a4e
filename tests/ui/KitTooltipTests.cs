using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class KitTooltipTests
{
    public class KitNote : Component, IKitTooltip<Equipments>
    {
        public string? Told;
        public void Setup(Equipments piece) => Told = piece.equipmentName;
    }

    [Theory]
    [InlineData("\"part_type\":0,\"attack_fire\":1,\"attack_wind\":1,\"attack_dark\":1", "weapon1")]
    [InlineData("\"part_type\":0,\"attack_fire\":1,\"attack_wind\":1,\"attack_dark\":1,\"attack_holy\":1", "weapon3")]
    [InlineData("\"part_type\":0,\"attack_fire\":1,\"attack_wind\":1,\"defense_fire\":1", "weapon2")]
    [InlineData("\"part_type\":1,\"defense_fire\":1,\"defense_wind\":1", "protector1")]
    [InlineData("\"part_type\":1,\"defense_fire\":1,\"defense_water\":1,\"defense_wind\":1,\"defense_thunder\":1,\"defense_earth\":1", "protector2")]
    [InlineData("\"part_type\":2", "accessory")]
    public void TheWindowHasRoomForWhatThereIsToTell(string equipment, string window)
    {
        using var stage = new Interface(("KitNote", "template KitNote object"), ("ToolTipImage", """
            template ToolTipImage image 40x40
              .toolTipContainer
              *.{activeSkill,passiveSkill,weapon1,weapon2,weapon3,protector1,protector2,accessory,rune}
                +KitNote
            """));
        var thing = ViewService.Library.Build(nameof(ToolTipImage));
        thing.MoveTo(null);
        var icon = thing.Get<ToolTipImage>()!;
        icon.SetData(new Equipments(Json.Deserialize($$"""{"equipment_name":"刀",{{equipment}}}""").dictionary));
        Assert.Empty(thing.GetAllBelow<KitNote>());
        icon.PointerEnter(default);
        var note = Assert.Single(thing.GetAllBelow<KitNote>());
        Assert.Equal((window, "刀"), (note.Object.Name, note.Told));
        icon.PointerExit(default);
        Assert.Empty(thing.GetAllBelow<KitNote>());
    }
}
