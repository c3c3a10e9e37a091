namespace TinAndThread;

public enum GenericButtonSfxEnum { Action, Open, Close, Select, Open_low_volume, Open_softer, Start_fight, Collect, PopupOpening, None }
