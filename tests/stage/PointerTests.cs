namespace Tests;

public class PointerTests
{
    readonly HeadlessHost host = new();
    readonly List<string> events = [];

    class Listener : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        public List<string> Events = [];
        public void PointerEnter(PointerEvent e) => Events.Add("enter " + Object.Name);
        public void PointerExit(PointerEvent e) => Events.Add("exit " + Object.Name);
        public void PointerDown(PointerEvent e) => Events.Add("down " + Object.Name);
        public void PointerUp(PointerEvent e) => Events.Add("up " + Object.Name);
        public void PointerClick(PointerEvent e) => Events.Add("click " + Object.Name);
    }

    sealed class Dragged : Listener, IDragBegin, IDrag, IDragEnd
    {
        public void DragBegin(PointerEvent e) => Events.Add("begin " + Object.Name);
        public void Drag(PointerEvent e) { }
        public void DragEnd(PointerEvent e) => Events.Add("end " + Object.Name);
    }

    T Make<T>(string name, float size, SceneObject? parent = null) where T : Listener, new()
    {
        var thing = new SceneObject(name) { Size = new(size) };
        var listener = thing.Add<T>();
        listener.Events = events;
        thing.MoveTo(parent);
        return listener;
    }

    [Fact]
    public void ATapGoesToTheNearestHandlerAndItsEventsComeInOrder()
    {
        var outer = Make<Listener>("outer", 200).Object;
        var button = Make<Listener>("button", 100, outer).Object;
        var label = new SceneObject("label", button) { Size = new(50) };
        label.Add<Text>().Value = "tap";
        host.Click(label);
        Assert.Equal(["enter button", "enter outer", "down button", "up button", "click button", "exit button", "exit outer"], events);
    }

    [Fact]
    public void DraggingWhatLiesAroundAButtonIsNoClick()
    {
        var list = Make<Dragged>("list", 300).Object;
        Make<Listener>("button", 100, list);
        host.Drag(default, new(0, 40));
        Assert.Equal(["enter button", "enter list", "down button", "up button", "begin list", "end list", "exit button", "exit list"], events);
    }

    [Fact]
    public void ARestingMouseNoticesWhatComesAndGoesUnderIt()
    {
        host.World.Pointer.Hovers = true;
        Make<Listener>("low", 100);
        host.World.Pointer.Move(new(10, 10));
        host.Step(2);
        var high = Make<Listener>("high", 100).Object;
        host.Step(2);
        high.Active = false;
        host.Step(2);
        Assert.Equal(["enter low", "exit low", "enter high", "exit high", "enter low"], events);
    }

    public static TheoryData<string, Action<SceneObject, SceneObject>, bool> Obstacles => new()
    {
        { "nothing", (button, cover) => { }, true },
        { "a picture", (button, cover) => cover.Add<Image>(), true },
        { "a blocking object", (button, cover) => cover.Touch = Touch.Block, false },
        { "a blocking object behind it", (button, cover) => { cover.Touch = Touch.Block; cover.ToBack(); }, true },
        { "being passed by", (button, cover) => button.Touch = Touch.Pass, false },
        { "a deaf group", (button, cover) => button.Parent!.Add<Group>().TakesInput = false, false },
        { "a mask elsewhere", (button, cover) => { button.Parent!.Add<Mask>(); button.Parent.Size = new(10); button.Position = new(100, 0); }, false },
        { "a flat parent", (button, cover) => button.Parent!.Scale = new(1, 0), false },
    };

    [Theory]
    [MemberData(nameof(Obstacles))]
    public void WhatKeepsATapAway(string name, Action<SceneObject, SceneObject> hinder, bool arrives)
    {
        var parent = new SceneObject("parent") { Size = new(300) };
        parent.MoveTo(null);
        var button = Make<Listener>("button", 50, parent).Object;
        hinder(button, new SceneObject("cover", parent) { Size = new(300) });
        host.Click(button);
        Assert.True(arrives == events.Contains("click button"), name);
    }
}
